#pragma once
#include "core/localization/LocalizationService.h"
#include "core/reactive/ReactiveValue.h"
#include "skills/casting/SkillsService.h"
#include "units/stats/StatsService.h"

namespace Features::Player::Skills::Model {

/// One value of a skill at some level, ready to be written down.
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

/// One skill as windows show it: what never changes, and what they follow. Whoever owns the model writes it, the others
/// get it const.
class SkillModel {
public:
  SkillModel(const Units::StatsService& statsService, SkillsService& skillsService,
             const LocalizationService& localizationService, const SkillsConfig& skillsConfig,
             const SkillConfig& config, std::optional<int32_t> slotIndex, int32_t level, bool opened);

  /// Writes the description anew, with the values of the present level.
  void UpdateDescription();

  const SkillConfig& Config;
  const Text Id;
  const Text Name;
  const Text Category;
  const Sprite* const Icon;  // none when the picture is missing
  const Vector2 Position;    // in the tree of its category
  const SkillType Type;
  float Cooldown;  // seconds
  int32_t ManaCost;
  const bool AvailableInBeta;
  std::vector<SkillLevelModel> LevelModels;  // from the first level to the highest
  std::vector<SkillLevelRequirement> RequiredStats;

  int32_t MaxLevel() const { return int32_t(LevelModels.size()); }

  ReactiveValue<bool> Opened;                       // nothing has to be learned before it
  ReactiveValue<std::optional<int32_t>> SlotIndex;  // among the slots of its type
  ReactiveValue<int32_t> Level;                     // 0 until it is learned
  ReactiveValue<std::string> Description;

private:
  const Text _descriptionFormat;
};

using IReadOnlySkillModel = const SkillModel;

}  // namespace Features::Player::Skills::Model
