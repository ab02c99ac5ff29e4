#pragma once
#include "shared/data/configs/PlayerConfigs.h"
#include "shared/data/Profile.h"
#include "shared/rules/callbacks/OperationCallback.h"
#include "shared/rules/world/UnitsService.h"

namespace Backend::Shared::Services::PlayerExperience {

/// The hero's experience and level. Each kill gives experience according to the enemy's type.
class PlayerLevelService : public Handles<DebugExperienceOperation> {
public:
  PlayerLevelService(ProfileLevelState& profileLevelState, const LevelConfig& levelConfig, SharedContext& sharedContext,
                     Units::UnitsService& unitsService, OperationCallbacksQueue& operationCallbacksQueue);

  /// Raised synchronously with the new level; grants stat points and skill points.
  Event<int32_t> LevelUp;

  OperationCallback<int32_t> ExperienceAdded;
  OperationCallback<int32_t> ExperienceUpdated;
  OperationCallback<int32_t> NewLevelAchieved;

  int32_t Level() const { return _profileLevelState.Level; }
  int32_t Experience() const { return _profileLevelState.Experience; }
  int32_t NextLevelMaxExperience() const;

  /// Raises the level by one at most. What is left beyond the next threshold counts at the next addition.
  void AddExperience(int32_t count);

  void Process(const DebugExperienceOperation& operation, DateTime utcTime) override;

private:
  void OnEnemyUnitDied(const Text& unitId, const Text& unitTypeId);

  ProfileLevelState& _profileLevelState;
  const LevelConfig& _levelConfig;
  Subscriptions _subscriptions;
};

}  // namespace Backend::Shared::Services::PlayerExperience
