#pragma once
#include "engine/base/Event.h"
#include "engine/platform/SystemEvents.h"
#include "engine/ui/controls/Selectable.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Engine {

/// What a text field lets the player write.
enum class TextContent { Any, WholeNumber, Decimal };

/// A line of text that the player writes. While it is the current control, the device shows its keyboard.
class TextField : public Selectable {
public:
  const std::string& Value() const { return _value; }
  /// Raises ValueChanged, as a keystroke does, if the text differs.
  void SetValue(std::string value);
  Event<std::string> ValueChanged;

  /// Puts the cursor where the finger is.
  void OnPointerDown(const PointerEvent& event) override;

  /// Shows the text. Put it in an element with a Mask when the text may grow longer than the field.
  Handle<TextLabel> Label;
  /// Shown while the field is empty.
  Optional<Handle<Graphic>> Hint;
  TextContent Content = TextContent::Any;
  /// The maximum number of characters; 0 means no limit.
  int MaxLength = 0;

  RECORD(Interactable, Target, Looks, _value, Label, Hint, Content, MaxLength)

protected:
  void Created() override;
  void Update() override;
  void Disabled() override;

private:
  void SetWriting(bool isWriting);
  void TakeKeys();
  void Insert(std::string_view written);
  void Edit(Key key);
  /// Takes what the player has written if it is something that the field may hold.
  void Change(std::string value, size_t cursor);
  void Take(std::string value, size_t cursor);
  void ShowValue();
  void ShowCursor();

  std::string _value;
  size_t _cursor = 0;  // the byte before which the next letter goes
  bool _isWriting = false;
  float _lastChange = 0;
  Handle<Image> _cursorMark;
};

}  // namespace Engine
