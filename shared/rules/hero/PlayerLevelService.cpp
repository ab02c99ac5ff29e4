/*
 * Turns kills and debug operations into experience and levels. Both paths end in AddExperience,
 * which updates the profile state, raises LevelUp synchronously for the other services and then
 * queues the callbacks for the client.
 */
#include "shared/rules/hero/PlayerLevelService.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/Numbers.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::PlayerExperience {

PlayerLevelService::PlayerLevelService(ProfileLevelState& profileLevelState, const LevelConfig& levelConfig,
                                       SharedContext& sharedContext, Units::UnitsService& unitsService,
                                       OperationCallbacksQueue& operationCallbacksQueue)
    : Handles(sharedContext),
      ExperienceAdded(operationCallbacksQueue),
      ExperienceUpdated(operationCallbacksQueue),
      NewLevelAchieved(operationCallbacksQueue),
      _profileLevelState(profileLevelState),
      _levelConfig(levelConfig) {
  unitsService.EnemyUnitDied.Subscribe(_subscriptions, this, &PlayerLevelService::OnEnemyUnitDied);
}

// Levels count from 1 and the list from 0, so level 1 reads entry 0. Widening to 64 bits first
// keeps the subtraction from overflowing.
int32_t PlayerLevelService::NextLevelMaxExperience() const {
  return AtOrLast(_levelConfig.NextLevelMaxExperience, int64_t(Level()) - 1);
}

// With 90 experience, a threshold of 100 and a count of 250, the sum is 340: the level rises by
// one and 240 stays as experience. The threshold is read first because it depends on the level,
// which changes below.
void PlayerLevelService::AddExperience(int32_t count) {
  int32_t threshold = NextLevelMaxExperience();
  int32_t experience = AddSaturated(Experience(), count);
  bool levelUp = experience >= threshold;
  _profileLevelState.Experience = levelUp ? SubtractSaturated(experience, threshold) : experience;
  // The level is stored before the subscribers run, so they see the new level and the reduced
  // experience. Whatever they queue comes before the callbacks below.
  if (levelUp) LevelUp.Raise(_profileLevelState.Level = AddSaturated(Level(), 1));

  ExperienceAdded.Enqueue(count);
  ExperienceUpdated.Enqueue(Experience());
  if (levelUp) NewLevelAchieved.Enqueue(Level());
}

void PlayerLevelService::Process(const DebugExperienceOperation& operation, DateTime) {
  AddExperience(operation.Count);
}

// An enemy type without a configured reward gives nothing and queues no callbacks.
void PlayerLevelService::OnEnemyUnitDied(const Text&, const Text& unitTypeId) {
  if (auto* reward = Find(_levelConfig.UnitsExperienceRewards, &UnitExperienceRewardConfig::UnitTypeId, unitTypeId))
    AddExperience(reward->ExperienceReward);
}

}  // namespace Backend::Shared::Services::PlayerExperience

template struct Core::Service<Backend::Shared::Services::PlayerExperience::PlayerLevelService>;
