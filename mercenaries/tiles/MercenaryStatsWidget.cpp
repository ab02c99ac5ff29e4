/*
 * Fills the details panel from the selected mercenary. Select and ShowNextStats both lead to
 * Refresh, which discards the lines, icons and subscriptions of the previous state and builds them
 * anew. With nobody selected it stops after showing the title, so ShowLevel and ShowAbility, which
 * dereference _mercenary, run only when there is one. Level and skill texts then follow the model
 * without another Refresh.
 */
#include "mercenaries/tiles/MercenaryStatsWidget.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Features::Mercenaries {

DESCRIBE(MercenaryStatsWidget)

void MercenaryStatsWidget::Setup(const SetupData& setupData) {
  _setupData = setupData;
  _selectMercenaryTitle->Text = setupData.SelectMercenary;
  _ability->Clicked.Subscribe(_subscriptions, [this] { ShowAbilityTip(true); });
  _abilityTipClose->Clicked.Subscribe(_subscriptions, [this] { ShowAbilityTip(false); });
  Refresh();
}

void MercenaryStatsWidget::Select(const MercenaryModelPointer& mercenary) {
  // Selecting the same mercenary again keeps the scroll position and an open ability tip.
  if (_mercenary == mercenary) return;
  _mercenary = mercenary;
  Refresh();
  _statsScroll->SetNormalizedPosition({1, 1});
}

void MercenaryStatsWidget::ShowNextStats(bool isShown) {
  // The exchange stores the new value and returns the old one, so the panel is rebuilt only on a
  // real change.
  if (std::exchange(_setupData.ShowNextStats, isShown) != isShown) Refresh();
}

void MercenaryStatsWidget::Refresh() {
  _followed = std::make_unique<Subscriptions>();
  for (auto& made : std::exchange(_made, {}))
    if (made) made->Destroy();
  _contentRoot->SetActive(bool(_mercenary));
  _selectMercenaryTitle->GetObject().SetActive(!_mercenary);
  if (!_mercenary) return;

  _name->Text = _mercenary->Name.Value();
  Follow(_mercenary->Level, *_followed, [this](int32_t) { ShowLevel(); });
  const auto& stats = _mercenary->Stats.Stats();
  const auto& nextStats = _mercenary->NextStats.Stats();
  for (size_t i = 0; i < stats.size(); i++) {
    auto& line = Instantiate(*_statWidgetPrefab, *_statsRoot);
    // Both lists are read with the same index, so the next stats must have the same order and at
    // least as many entries.
    line.Setup(stats[i], _setupData.ShowNextStats ? &nextStats[i] : nullptr);
    _made.emplace_back(line.GetObject());
  }
  for (const auto& fraction : _mercenary->Fractions) {
    auto& icon = Instantiate(*_fractionPrefab, *_fractionsRoot);
    icon.Picture = fraction->Icon;
    icon.Tint = fraction->Color;
    _made.emplace_back(icon.GetObject());
  }
  ShowAbility();
}

void MercenaryStatsWidget::ShowLevel() {
  int32_t level = _mercenary->Level.Value();
  // Level 5 with next level 6 shows the arrow and the second label; when NextLevel also gives 5,
  // both are hidden.
  bool grows = _setupData.ShowNextStats && _mercenary->NextLevel() > level;
  _level->Text = fmt::format("{} {}", _setupData.LevelShort, level);
  _levelArrow->SetActive(grows);
  _nextLevel->GetObject().SetActive(grows);
  _nextLevel->Text = fmt::format("{} {}", _setupData.LevelShort, _mercenary->NextLevel());
}

void MercenaryStatsWidget::ShowAbility() {
  _ability->GetObject().SetActive(bool(_mercenary->Skill));
  // The tip is closed before the skill is checked, so a mercenary without a skill doesn't inherit
  // an open one.
  ShowAbilityTip(false);
  if (!_mercenary->Skill) return;
  const auto& skill = *_mercenary->Skill;
  _abilityIcon->Picture = skill.Icon;
  _abilityName->Text = skill.Name.Value();
  Follow(skill.Level, *_followed,
         [this](int32_t level) { _abilityLevel->Text = fmt::format("{} {}", _setupData.LevelShort, level); });
  Follow(skill.Description, *_followed, [this](const std::string& text) { _abilityTip->Text().Text = text; });
}

void MercenaryStatsWidget::ShowAbilityTip(bool isShown) {
  _abilityTip->GetObject().SetActive(isShown);
  _abilityTipClose->GetObject().SetActive(isShown);
}

}  // namespace Features::Mercenaries
