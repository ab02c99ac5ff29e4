/*
 * Turns the configuration of a skill into data that is ready for display. The constructor
 * localizes the texts, collects the requirements and builds a model for each level from 1 to the
 * highest. UpdateDescription takes the model of the current level and puts its values into the
 * description's pattern. It doesn't watch Level, so whoever sets Level must call it afterwards.
 */
#include "skills/learning/SkillModel.h"

#include "engine/base/Format.h"
#include "shared/rules/Lookup.h"

namespace Features::Player::Skills::Model {

using Backend::Shared::Services::Find;
using Network::Shared::Configs::Skills::SkillLevelData;
using Network::Shared::Configs::Skills::SkillStatBuff;
using Network::Shared::Configs::Skills::SkillStatValue;

namespace {

/// The stats at a level: the base values plus that level's buffs, which aren't cumulative.
SkillLevelModel MakeLevel(const SkillConfig& skill, int32_t level, const Units::StatsService& statsService) {
  // Null for a level that the configuration leaves out; the base values then stand alone.
  auto* data = Find(skill.Levels, &SkillLevelData::Level, level);
  SkillLevelModel model{level, {}};
  for (const SkillStatValue& stat : skill.Stats) {
    auto* buff = data ? Find(data->Buffs, &SkillStatBuff::Type, stat.Type) : nullptr;
    // With a base of 10 and buffs of 5 at level 2 and 8 at level 3, the results are 15 and 18, not
    // 23.
    float value = stat.Value + (buff ? buff->Value : 0);
    model.Stats.push_back(
        {statsService.GetStatName(stat.Type), value, statsService.GetStatFormattedValue(stat.Type, value)});
  }
  return model;
}

}  // namespace

SkillModel::SkillModel(const Units::StatsService& statsService, SkillsService& skillsService,
                       const LocalizationService& localizationService, const SkillsConfig& skillsConfig,
                       const SkillConfig& config, std::optional<int32_t> slotIndex, int32_t level, bool opened)
    : Config(config),
      Id(config.SkillId),
      Name(localizationService.Localize(config.Name)),
      Category(config.Category),
      Icon(skillsService.GetSkillIcon(config.SkillId)),
      Position(config.TreePosition.x, config.TreePosition.y),
      Type(config.Type),
      Cooldown(config.Cooldown),
      ManaCost(config.ManaCost),
      AvailableInBeta(config.AvailableInBeta),
      Opened(opened),
      SlotIndex(slotIndex),
      Level(level),
      _descriptionFormat(localizationService.Localize(config.Description)) {
  // Starting at 1 gives even a skill without levels one model. UpdateDescription relies on that,
  // as it indexes the list without testing whether it is empty.
  int32_t highest = 1;
  if (config.Levels.empty()) Log::Error("The skill {} has no levels", Id);
  for (const SkillLevelData& data : config.Levels) {
    // The entries may come in any order and have gaps: levels 4 and 1 alone still give four
    // models.
    highest = std::max(highest, data.Level);
    // A minimum of 0 means no requirement, so an index in RequiredStats is not a level; each entry
    // carries its own.
    if (data.MinRequiredStat == 0) continue;
    Text stat = statsService.GetStatName(data.RequiredStat);
    Text pattern = localizationService.Localize(skillsConfig.RequiredStatLocalizationKey);
    RequiredStats.push_back(
        {data.RequiredStat, data.MinRequiredStat, data.Level, Format(pattern.View(), stat, data.MinRequiredStat)});
  }
  for (int32_t i = 1; i <= highest; i++) LevelModels.push_back(MakeLevel(config, i, statsService));
  UpdateDescription();
}

void SkillModel::UpdateDescription() {
  // A skill that was not learned yet shows its first level.
  auto shown = std::clamp<int32_t>(Level.Value(), 1, int32_t(LevelModels.size()));
  std::vector<FormatArgument> values;
  // The arguments follow the order of the configured stats, so reordering those changes which
  // value lands in which place of the pattern.
  for (const SkillStatModel& stat : LevelModels[size_t(shown - 1)].Stats) values.emplace_back(stat.FormattedValue);
  std::string description;
  AppendFormat(description, _descriptionFormat.View(), values);
  Description.Set(std::move(description));
}

}  // namespace Features::Player::Skills::Model
