/*
 * Lets a click open a list of options that lives below the control but moves to the top of the
 * canvas while it is shown. Opening makes a blocker and one item per option; choosing an item or
 * pressing the blocker closes it. Closing only ends the interaction: Update fades the list out and
 * then puts it back in its old place.
 */
#include "engine/ui/controls/DropDown.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Clock.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/Layout.h"

namespace Engine {

DESCRIBE(DropDown)

void DropDown::Created() {
  Selectable::Created();
  ShowValue();
}

void DropDown::SetOptions(std::vector<std::string> options) {
  _options = std::move(options);
  ShowValue();
}

void DropDown::SetValue(int value) {
  // With three options, 7 becomes 2 and -1 becomes 0; without options the result is 0.
  value = std::clamp(value, 0, std::max(static_cast<int>(_options.size()) - 1, 0));
  if (std::exchange(_value, value) == value) return;
  ShowValue();
  ValueChanged.RaiseGuarded("choice", value);
}

void DropDown::ShowValue() {
  // SetOptions keeps the index, so it may lie past the end; the caption is then empty.
  if (Caption) Caption->Text = static_cast<size_t>(_value) < _options.size() ? _options[_value] : "";
}

void DropDown::OnPointerClick(const PointerEvent&) {
  if (IsInteractable()) Open();
}

void DropDown::Open() {
  Canvas* canvas = Canvas::Of(GetObject());
  if (_isOpen || !canvas || !List || !Item) return;
  // A list that is still fading out lies on the canvas with its old items. It has to go home
  // first, or its place there would be saved as its own.
  PutAway();
  _isOpen = true;
  _blocker = CreateBlocker(*canvas);

  // Switched off before it is copied, so that the pattern itself does not show as an option.
  Item->GetObject().SetActive(false);
  List->GetObject().SetActive(true);
  for (int i = 0; i < static_cast<int>(_options.size()); i++) AddItem(i);
  _listPlace = {List->AnchorMin(), List->AnchorMax(), List->AnchoredPosition(), List->SizeDelta()};
  _listOffset = GetTransform().PointToLocal(List->GetTransform().Position());
  // Read while the list still hangs on the control, because its anchors may stretch it with its
  // parent.
  Vector2 size = List->Size();
  List->GetTransform().SetParent(&canvas->GetTransform());
  // The blocker was added to the canvas earlier, so the list now lies in front of it and gets the
  // presses.
  List->GetTransform().MoveLast();
  List->SetAnchors(Vector2(0.5f), Vector2(0.5f));
  List->SetSize(size);
  // The new items may change the list's height, which PlaceList needs to find the lower edge.
  Layout::RebuildNow(*List);
  PlaceList();
}

void DropDown::PlaceList() {
  Vector3 place = GetTransform().PointToWorld(_listOffset);
  List->GetTransform().SetPosition(place);
  // A lower left corner at -30 raises the list by 30 pixels; one at 12 leaves it where it is.
  float below = std::max(-List->WorldCorners()[0].y, 0.0f);
  List->GetTransform().SetPosition(place + Vector3(0, below, 0));
}

void DropDown::AddItem(int option) {
  SceneObject& item = CreateItem(*Item);
  _items.push_back(item);
  if (auto* label = item.FindInChildren<TextLabel>()) label->Text = _options[option];
  auto* button = item.FindInChildren<Button>();
  if (!button) return;
  button->Clicked.Subscribe(_listeners, [this, option] {
    SetValue(option);
    Close();
  });
  // Makes the chosen option the current control, so it shows its selected look.
  if (option == _value) button->Select();
}

void DropDown::Close() {
  if (!_isOpen) return;
  _isOpen = false;
  _listeners.End();
  if (_blocker) DestroyBlocker(*_blocker);
  _blocker = {};
}

void DropDown::PutAway() {
  for (auto& item : std::exchange(_items, {}))
    if (item) DestroyItem(*item);
  if (!List || List->GetTransform().Parent() == &GetTransform()) return;
  List->GetObject().SetActive(false);
  List->GetTransform().SetParent(&GetTransform());
  // Size and position are measured from the anchors, so these come first.
  List->SetAnchors(_listPlace.AnchorMin, _listPlace.AnchorMax);
  List->SetSizeDelta(_listPlace.SizeDelta);
  List->SetAnchoredPosition(_listPlace.Position);
}

// Skips the fade and puts the list away at once.
void DropDown::Disabled() {
  Selectable::Disabled();
  Close();
  _shown = 0;
  PutAway();
}

void DropDown::Update() {
  // The step is a share of the whole fade: 0.03 s of 0.15 s gives 0.2, thus five frames. A time of
  // 0 finishes in one.
  float step = FadeTime > 0 ? Clock::RealDelta() / FadeTime : 1;
  _shown = MoveTowards(_shown, _isOpen ? 1 : 0, step);
  if (!_isOpen && _shown == 0) return PutAway();
  if (!List) return;
  PlaceList();
  if (auto* group = List->GetObject().Find<CanvasGroup>()) group->Alpha = _shown;
}

SceneObject& DropDown::CreateBlocker(Canvas& canvas) {
  SceneObject& blocker = SceneObject::Make("Blocker", &canvas.GetTransform());
  // Invisible, but still a graphic for the pointer to hit.
  blocker.Add<Image>().Tint = {0, 0, 0, 0};
  blocker.Add<Button>().Clicked.Subscribe(_listeners, this, &DropDown::Close);
  return blocker;
}

void DropDown::DestroyBlocker(SceneObject& blocker) { blocker.Destroy(); }

SceneObject& DropDown::CreateItem(const RectTransform& item) {
  SceneObject& made = Instantiate(item, *Item->GetTransform().Parent()).GetObject();
  made.SetActive(true);
  return made;
}

void DropDown::DestroyItem(SceneObject& item) { item.Destroy(); }

}  // namespace Engine
