#pragma once
#include "engine/base/Event.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Selectable.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Engine {

/// Shows the chosen one of several options and, when it is clicked, a list of all of them.
///
/// The list is made from a part of the template that is switched off: `List` with one `Item` in it, which is copied for
/// each option in their order. Behind the open list lies a blocker over the whole screen, which closes it when it is
/// pressed. A derived class can make and remove the blocker and the items in its own way.
class DropDown : public Selectable, public ClickHandler {
public:
  const std::vector<std::string>& Options() const { return _options; }
  /// Keeps the value.
  void SetOptions(std::vector<std::string> options);

  /// The place of the chosen option.
  int Value() const { return _value; }
  /// Raises the event as a choice does, also when the value stays the same.
  void SetValue(int value);
  Event<int> ValueChanged;

  /// Shows the chosen option.
  Handle<TextLabel> Caption;
  Handle<RectTransform> List;
  Handle<RectTransform> Item;
  /// Seconds that the list takes to appear and to go.
  float FadeTime = 0.15f;

  bool IsOpen() const { return static_cast<bool>(_openList); }
  void Open();
  void Close();

  void OnPointerClick(const PointerEvent& event) override;

  RECORD(Interactable, Target, Looks, _options, _value, Caption, List, Item, FadeTime)

protected:
  void Created() override;
  void Disabled() override;

  /// Makes what catches all presses beside the list. It lies right behind the list.
  virtual SceneObject& CreateBlocker(Canvas& canvas);
  virtual void DestroyBlocker(SceneObject& blocker);
  /// Makes one item of the list from the template's item.
  virtual SceneObject& CreateItem(const RectTransform& item, Transform& parent);
  virtual void DestroyItem(SceneObject& item);

private:
  void ShowValue();
  Task<> FadeList(Handle<CanvasGroup> list, float from, float to, bool destroy);

  std::vector<std::string> _options;
  int _value = 0;
  Handle<SceneObject> _openList;
  Handle<SceneObject> _blocker;
  std::vector<Handle<SceneObject>> _items;
  Subscriptions _listeners;
};

}  // namespace Engine
