/*
 * Shows one skill and works out whether its next level can be learned. Setup stores the data,
 * fills in what stays fixed, builds a row for each stat and subscribes Refresh to the description
 * and the skill points. Refresh redraws what depends on them and asks FindObstacle for the first
 * reason against an upgrade; either that reason or the upgrade button is shown. A click on the
 * button only raises OnUpgrade, so the level itself changes elsewhere and comes back through the
 * subscriptions.
 */
#include "skills/windows/SkillWindow.h"

#include "engine/base/Format.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "ui/controls/Binding.h"

namespace Features::Player::Skills::Views {

DESCRIBE(SkillWindow)

SkillWindow::SetupData::SetupData(IReadOnlySkillModel& skill, const IReadOnlySkillsModel& skills,
                                  const IReadOnlyPlayerStatsModel& stats, const SkillsConfig& config,
                                  const LocalizationService& texts)
    : SkillModel(skill),
      SkillsModel(skills),
      PlayerStatsModel(stats),
      LevelFormat(texts.Localize(config.LevelLocalizationKey)),
      CooldownFormat(texts.Localize(config.CooldownLocalizationKey)),
      ManaCostFormat(texts.Localize(config.ManaCostLocalizationKey)),
      SkillStatFormat(config.SkillStatFormat),
      NoSkillPointsTitle(texts.Localize(config.NoSkillPointsLocalizationKey)),
      SkillPointsTitle(texts.Localize(config.SkillPointsLocalizationKey)),
      MaxLevelReachedTitle(texts.Localize(config.MaxLevelReachedLocalizationKey)),
      NotLearnedTitle(texts.Localize(config.NotLearnedLocalizationKey)),
      UpgradeTitle(texts.Localize(config.UpgradeSkillLocalizationKey)),
      LearnPreviousTitle(texts.Localize(config.LearnPreviousLocalizationKey)) {}

void SkillWindow::Setup(const SetupData& setupData, Canvas&) {
  // Stored before anything else because BuildStats, Refresh and the obstacle checks all read it.
  _setupData.emplace(setupData);
  IReadOnlySkillModel& skill = setupData.SkillModel;
  _name->Text = skill.Name;
  _picture->Show(skill.Icon, skill.Type);
  bool isActive = skill.Type == SkillType::Active;
  // Rounds to one decimal: 2.46 becomes 24.6, then 25, then 2.5.
  _cooldown->Text = Format(setupData.CooldownFormat, std::round(skill.Cooldown * 10) / 10);
  _cooldown->GetObject().SetActive(isActive);
  _manaCost->Text = Format(setupData.ManaCostFormat, skill.ManaCost);
  _manaCost->GetObject().SetActive(isActive);
  _upgrade->Text = setupData.UpgradeTitle;
  UIControls::BindClick(*_upgradeButton, _subscriptions, [this] { OnUpgrade.Raise(); });
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);

  // The rows must exist before the first Refresh, which sets the highlight in them.
  BuildStats();
  auto refresh = [this](const auto&) { Refresh(); };
  skill.Description.OnChange().Subscribe(_subscriptions, refresh);  // changes with each level
  setupData.SkillsModel.SkillPoints().OnChange().Subscribe(_subscriptions, refresh);
  Refresh();
}

// The model lists stats by level, but a row needs one stat across all levels: damage of 10, 12 and
// 15 at three levels becomes one row with three values. There must be at least one level, and the
// others must have the first level's stats in the same order.
void SkillWindow::BuildStats() {
  const auto& levels = _setupData->SkillModel.LevelModels;
  for (size_t i = 0; i < levels.front().Stats.size(); i++) {
    std::vector<std::string> values;
    for (const Model::SkillLevelModel& level : levels) values.push_back(level.Stats[i].FormattedValue);
    auto& row = Instantiate(*_statPrefab, *_statsRoot);
    // No value is highlighted yet; Refresh passes the real index.
    row.Setup(Format(_setupData->SkillStatFormat, levels.front().Stats[i].Name), std::move(values), -1);
    _stats.emplace_back(row);
  }
}

void SkillWindow::Refresh() {
  IReadOnlySkillModel& skill = _setupData->SkillModel;
  int32_t level = skill.Level.Value();
  _level->Text = level > 0 ? Format(_setupData->LevelFormat, level) : _setupData->NotLearnedTitle;
  _description->Text = skill.Description.Value();
  for (const auto& row : _stats) row->UpdateSelection(level - 1);

  std::string obstacle = FindObstacle();
  _obstacle->Text = obstacle;
  _upgradeButton->GetObject().SetActive(obstacle.empty());
  _skillPoints->Text =
      fmt::format("{}: {}", _setupData->SkillPointsTitle, _setupData->SkillsModel.SkillPoints().Value());
  _skillPoints->GetObject().SetActive(obstacle.empty());
}

// The order of the checks decides which reason the player sees. If the previous skill isn't
// learned and there are no points either, he is told about the skill.
std::string SkillWindow::FindObstacle() const {
  IReadOnlySkillModel& skill = _setupData->SkillModel;
  // Without any configured levels the skill counts as finished, and MaxLevel isn't called.
  if (skill.Config.Levels.empty() || skill.Level.Value() >= skill.MaxLevel()) return _setupData->MaxLevelReachedTitle;
  if (!skill.Opened.Value()) return _setupData->LearnPreviousTitle;
  if (auto* missing = FindMissingStat()) return missing->Description;
  return _setupData->SkillsModel.SkillPoints().Value() > 0 ? "" : _setupData->NoSkillPointsTitle;
}

const Model::SkillLevelRequirement* SkillWindow::FindMissingStat() const {
  IReadOnlySkillModel& skill = _setupData->SkillModel;
  // A skill at level 2 looks for the requirement of level 3.
  auto next = std::ranges::find(skill.RequiredStats, skill.Level.Value() + 1, &Model::SkillLevelRequirement::Level);
  if (next == skill.RequiredStats.end()) return nullptr;
  // What the hero wears does not count, only what he was born with and what he has trained.
  const IReadOnlyPlayerStatsModel& player = _setupData->PlayerStatsModel;
  auto stat = std::ranges::find(player.Stats(), next->RequiredStat, &Units::StatModel::Id);
  // Stays 0 if the player has no such stat, so any positive minimum then blocks the level.
  float value = 0;
  if (stat != player.Stats().end()) {
    value = stat->Stat.InitialValue();
    // Only base stats count trained points. An initial 8 with 3 points gives 11, which meets a
    // minimum of 11 but not of 12.
    if (stat->Base) value += float(player.DistributedPoints(next->RequiredStat).Value());
  }
  return value < float(next->MinRequiredStat) ? &*next : nullptr;
}

}  // namespace Features::Player::Skills::Views
