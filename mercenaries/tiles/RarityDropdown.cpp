/*
 * Matches each row of the list to a rarity by index: _rarities starts with the entry for all, and
 * Setup appends names and rarities in the same order. Update fades the blocker, colours the
 * caption and turns the arrow.
 */
#include "mercenaries/tiles/RarityDropdown.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Mercenaries {

DESCRIBE(RarityDropdown)

void RarityDropdown::Setup(const Items::ItemsService& itemsService, const std::string& allName) {
  std::vector<std::string> names{allName};
  for (Items::Rarity rarity : Items::ItemsService::GetRarities()) {
    names.push_back(itemsService.GetRarityName(rarity));
    _rarities.push_back({rarity, itemsService.GetRarityColors(rarity).Base});
  }
  SetOptions(std::move(names));
}

void RarityDropdown::Disabled() {
  DropDown::Disabled();
  // The fade runs in Update, so a disabled dropdown destroys its blocker at once.
  if (_blocker) _blocker->GetObject().Destroy();
}

SceneObject& RarityDropdown::CreateBlocker(Canvas& canvas) {
  if (_blocker) _blocker->GetObject().Destroy();  // the last one may still fade
  SceneObject& made = DropDown::CreateBlocker(canvas);
  _blocker = made.Get<Image>();
  return made;
}

void RarityDropdown::FadeBlocker() {
  constexpr float Darkest = 0.5f;
  if (!_blocker) return;
  float& alpha = _blocker->Tint.A;
  // With a FadeTime of 0.2 and frames of 0.02 seconds, alpha moves 0.05 a frame and takes ten
  // frames. The lower bound avoids division by zero.
  alpha = MoveTowards(alpha, IsOpen() ? Darkest : 0, Darkest * Clock::RealDelta() / std::max(FadeTime, 0.01f));
  if (!IsOpen() && alpha == 0) _blocker->GetObject().Destroy();
}

SceneObject& RarityDropdown::CreateItem(const RectTransform& item) {
  SceneObject& made = DropDown::CreateItem(item);
  // Rows are created in option order, so the counter finds each one's colour.
  made.FindInChildren<TextLabel>()->Tint = _rarities.at(_itemsCount++).Color;
  return made;
}

void RarityDropdown::DestroyItem(SceneObject& item) {
  // Restarts the count for the next opening.
  _itemsCount = 0;
  DropDown::DestroyItem(item);
}

void RarityDropdown::Update() {
  constexpr float Damping = 17;
  DropDown::Update();
  FadeBlocker();
  Caption->Tint = _rarities.at(size_t(Value())).Color;
  Quaternion target = FromEuler({0, 0, IsOpen() ? 180.0f : 0.0f});
  // Clamping stops a long frame from turning the arrow past its target.
  _arrow->SetLocalRotation(Blend(_arrow->LocalRotation(), target, Clamp01(Damping * Clock::RealDelta())));
}

}  // namespace Features::Mercenaries
