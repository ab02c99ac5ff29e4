/*
 * Declares the service that grants and spends stat points. It reads configuration, changes the
 * profile state and listens to the level service, so that one must be constructed first.
 */
#pragma once
#include "shared/data/configs/UnitsConfigs.h"
#include "shared/rules/hero/PlayerLevelService.h"

namespace Backend::Shared::Services::Stats {

/// The hero's stat points: new levels bring them, and the player spends them.
class StatsService : public Handles<DistributeStatPoint> {
public:
  StatsService(PlayerExperience::PlayerLevelService& playerLevelService,
               const StatsDistributionConfig& statsDistributionConfig, ProfileStatsState& profileStatsState,
               OperationCallbacksQueue& operationCallbacksQueue, SharedContext& sharedContext,
               const PlayerConfig& playerConfig, const UnitsConfig& unitsConfig);

  // Names the stat only; the new count is available from GetDistributedCount.
  OperationCallback<StatId> StatDistributed;
  OperationCallback<int32_t> EarnedStatPoints;

  int32_t FreeStatPoints() const { return _profileStatsState.FreeStatPoints; }

  /// The hero's base value, from UnitsConfig.
  float GetStat(StatId statId) const;
  // Points that the player put into the stat, without the base value; 0 if none.
  int32_t GetDistributedCount(StatId stat) const;

  void Process(const DistributeStatPoint& operation, DateTime utcTime) override;

private:
  void OnLevelUp(int32_t level);

  const StatsDistributionConfig& _statsDistributionConfig;
  // The only state changed here; the references to configuration are read-only.
  ProfileStatsState& _profileStatsState;
  const PlayerConfig& _playerConfig;
  const UnitsConfig& _unitsConfig;
  Subscriptions _subscriptions;
};

}  // namespace Backend::Shared::Services::Stats
