#pragma once
#include "engine/base/Event.h"
#include "engine/ui/controls/Selectable.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Engine {

/// What a text field lets the player write.
enum class TextContent { Any, WholeNumber, Decimal };

/// A line of text that the player writes. While it is the current control, the device shows its keyboard.
class TextField : public Selectable, public ClickHandler {
public:
  const std::string& Value() const { return _value; }
  /// Raises the event as a keystroke does, also when the text stays the same.
  void SetValue(std::string value);
  Event<const std::string&> ValueChanged;
  /// The player has finished with the enter key or by pressing something else.
  Event<const std::string&> Submitted;

  /// Shows the text.
  Handle<TextLabel> Label;
  /// Shown while the field is empty.
  Handle<Graphic> Hint;
  TextContent Content = TextContent::Any;
  /// The most letters that it takes; 0: as many as one likes.
  int MaxLength = 0;

  void OnPointerClick(const PointerEvent& event) override;

  RECORD(Interactable, Target, Looks, _value, Label, Hint, Content, MaxLength)

protected:
  void Created() override;
  void Update() override;
  void Disabled() override;

private:
  void Begin();
  void End();
  void Write(std::string_view letters);
  void Erase();
  bool Accepts(std::string_view text) const;
  void ShowValue();
  void ShowCursor();

  std::string _value;
  size_t _cursor = 0;
  bool _isWriting = false;
  float _blinkStart = 0;
  Handle<Image> _cursorMark;
};

}  // namespace Engine
