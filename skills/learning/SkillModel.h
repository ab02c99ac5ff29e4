#pragma once
#include "core/localization/LocalizationService.h"
#include "core/reactive/ReactiveValue.h"
#include "skills/casting/SkillsService.h"
#include "units/stats/StatsService.h"

namespace Features::Player::Skills::Model {

/// One stat of a skill at some level, formatted for display.
struct SkillStatModel {
  Text Name;
  float Value = 0;
  std::string FormattedValue;
};

/// What a skill does at one level.
struct SkillLevelModel {
  int32_t Level = 0;
  std::vector<SkillStatModel> Stats;
};

/// What the hero needs before he can learn a level.
struct SkillLevelRequirement {
  Units::StatId RequiredStat{};
  int32_t MinRequiredStat = 0;
  int32_t Level = 0;
  std::string Description;
};

/// The view model of one skill: constant data, and reactive values that windows subscribe to. Only its owner writes it;
/// others get it const.
class SkillModel {
public:
  SkillModel(const Units::StatsService& statsService, SkillsService& skillsService,
             const LocalizationService& localizationService, const SkillsConfig& skillsConfig,
             const SkillConfig& config, std::optional<int32_t> slotIndex, int32_t level, bool opened);

  /// Rebuilds the description with the values of the current level.
  void UpdateDescription();

  const SkillConfig& Config;
  const Text Id;
  const Text Name;
  const Text Category;
  const Sprite* const Icon;  // null when the icon is missing
  const Vector2 Position;    // in the tree of its category
  const SkillType Type;
  float Cooldown;  // seconds
  int32_t ManaCost;
  const bool AvailableInBeta;
  std::vector<SkillLevelModel> LevelModels;  // from the first level to the highest
  std::vector<SkillLevelRequirement> RequiredStats;

  int32_t MaxLevel() const { return int32_t(LevelModels.size()); }

  ReactiveValue<bool> Opened;                       // it has no prerequisite left to learn
  ReactiveValue<std::optional<int32_t>> SlotIndex;  // among the slots of its type
  ReactiveValue<int32_t> Level;                     // 0 until it is learned
  ReactiveValue<std::string> Description;

private:
  const Text _descriptionFormat;
};

using IReadOnlySkillModel = const SkillModel;

}  // namespace Features::Player::Skills::Model
