#pragma once
#include "engine/base/Event.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Selectable.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Engine {

/// Shows the chosen one of several options and, when it is clicked, a list of all of them.
///
/// The list is a child of this element that is switched off until then. Its item, switched off as well, is copied for
/// each option, in their order; it carries a Button and a label. Behind the open list lies a blocker over the whole
/// screen that closes the list when it is pressed. A derived class can make and remove blocker and items in its own
/// way.
class DropDown : public Selectable, public ClickHandler {
public:
  /// Keeps the value.
  void SetOptions(std::vector<std::string> options);

  /// The index of the chosen option.
  int Value() const { return _value; }
  /// Raises ValueChanged, as a choice does, if the value differs.
  void SetValue(int value);
  Event<int> ValueChanged;

  /// Shows the chosen option.
  Optional<Handle<TextLabel>> Caption;
  Handle<RectTransform> List;
  Handle<RectTransform> Item;
  /// Seconds that the list takes to appear and to go.
  float FadeTime = 0.15f;

  bool IsOpen() const { return _isOpen; }
  void Open();
  void Close();

  void OnPointerClick(const PointerEvent& event) override;

  RECORD(Interactable, Target, Looks, _options, _value, Caption, List, Item, FadeTime)

protected:
  void Created() override;
  void Disabled() override;
  void Update() override;

  virtual SceneObject& CreateBlocker(Canvas& canvas);
  virtual void DestroyBlocker(SceneObject& blocker);
  virtual SceneObject& CreateItem(const RectTransform& item);
  virtual void DestroyItem(SceneObject& item);

private:
  void ShowValue();
  void AddItem(int option);
  /// Keeps the list at the control, as far up as it takes to stay on the screen.
  void PlaceList();
  /// Puts the list back where it belongs, once it has faded out.
  void PutAway();

  std::vector<std::string> _options;
  int _value = 0;
  bool _isOpen = false;
  float _shown = 0;  // the list's fade, from 0 to 1
  // Where the list belongs below this element, while it lies on top of the canvas.
  struct {
    Vector2 AnchorMin, AnchorMax, Position, SizeDelta;
  } _listPlace;
  Vector3 _listOffset{0};  // from the control
  Handle<SceneObject> _blocker;
  std::vector<Handle<SceneObject>> _items;
  Subscriptions _listeners;
};

}  // namespace Engine
