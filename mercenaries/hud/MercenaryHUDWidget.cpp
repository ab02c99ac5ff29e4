/*
 * Fills the team strip, a fixed row of portraits that are reused as the team changes. Changes to
 * the team or the slot count lead to RefreshWidgets, which gives each portrait a member or marks
 * it as free or locked. A portrait then follows the level and death of its own mercenary and reads
 * his health in every update.
 */
#include "mercenaries/hud/MercenaryHUDWidget.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "mercenaries/tiles/MercenaryPicture.h"

namespace Features::Mercenaries {

DESCRIBE(MercenaryPortraitWidget)
DESCRIBE(MercenaryHUDWidget)

void MercenaryPortraitWidget::SetMercenary(const MercenaryModelPointer& mercenary) {
  _lockedRoot->SetActive(false);
  _mercenaryRoot->SetActive(true);
  // A refresh touches all portraits, so one that keeps its mercenary skips the rebuilding.
  if (_mercenary == mercenary) return;
  _mercenary = mercenary;
  // Only the colour changes; the opacity set on the image is kept.
  _rarity->Tint = mercenary->RarityColors.Base.WithAlpha(_rarity->Tint.A);
  _icon->Picture = mercenary->Icon;
  // Replacing the old subscriptions stops the previous mercenary from writing into this portrait.
  _followed = std::make_unique<Subscriptions>();
  Follow(mercenary->Level, *_followed, [this](int32_t level) { _level->Text = std::to_string(level); });
  Follow(mercenary->Dead, *_followed, [this](bool isDead) {
    _deadRoot->SetActive(isDead);
    ShowDead(*_icon, isDead);
  });
  Update();
}

void MercenaryPortraitWidget::SetFree(bool isLocked) {
  _followed = nullptr;
  _mercenary = nullptr;
  _mercenaryRoot->SetActive(false);
  _lockedRoot->SetActive(isLocked);
}

void MercenaryPortraitWidget::Update() {
  if (!_mercenary) return;
  _health->FillAmount = _mercenary->HealthShare();
}

void MercenaryHUDWidget::Setup(const SetupData& setupData) {
  constexpr int Places = 4;
  const IReadOnlyMercenariesModel& model = setupData.Model;
  _button->Clicked.Subscribe(_subscriptions, [this] { FormationButtonClicked.Raise(); });
  for (int i = 0; i < Places; i++) _widgets.emplace_back(Instantiate(*_mercenaryWidgetPrefab, *_root));
  // Holds the model by reference, so the model must live until Dispose ends the subscriptions.
  auto refresh = [this, &model](const auto&) { RefreshWidgets(model); };
  model.Team().OnAdd().Subscribe(_subscriptions, refresh);
  model.Team().OnRemove().Subscribe(_subscriptions, refresh);
  model.SlotsCount().OnChange().Subscribe(_subscriptions, refresh);
  RefreshWidgets(model);
}

void MercenaryHUDWidget::RefreshWidgets(const IReadOnlyMercenariesModel& model) {
  int place = 0;
  for (const auto& member : model.Team())
    if (place < int(_widgets.size())) _widgets[size_t(place++)]->SetMercenary(member);
  // Members fill the row from the start in joining order, whatever their slots. With one member
  // and two slots, place 1 is free and places 2 and 3 are locked.
  for (; place < int(_widgets.size()); place++) _widgets[size_t(place)]->SetFree(place >= model.SlotsCount().Value());
}

}  // namespace Features::Mercenaries
