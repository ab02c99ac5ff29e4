/*
 * Handles the hero's stat points. A LevelUp event adds points to the free ones, and each
 * DistributeStatPoint operation moves one of them to a stat. Base values come from the unit
 * configuration and distributed points from the profile state; GetStat and GetDistributedCount
 * report them separately, and callers that need the total add them up.
 */
#include "shared/rules/hero/StatsService.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/Numbers.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Stats {

StatsService::StatsService(PlayerExperience::PlayerLevelService& playerLevelService,
                           const StatsDistributionConfig& statsDistributionConfig, ProfileStatsState& profileStatsState,
                           OperationCallbacksQueue& operationCallbacksQueue, SharedContext& sharedContext,
                           const PlayerConfig& playerConfig, const UnitsConfig& unitsConfig)
    : Handles(sharedContext),
      StatDistributed(operationCallbacksQueue),
      EarnedStatPoints(operationCallbacksQueue),
      _statsDistributionConfig(statsDistributionConfig),
      _profileStatsState(profileStatsState),
      _playerConfig(playerConfig),
      _unitsConfig(unitsConfig) {
  playerLevelService.LevelUp.Subscribe(_subscriptions, this, &StatsService::OnLevelUp);
}

float StatsService::GetStat(StatId statId) const {
  // A unit type named after the hero's id takes precedence over PlayerConfig.UnitType.
  auto* hero = Find(_unitsConfig.Data, &UnitData::UnitType, _playerConfig.HeroId);
  if (!hero) hero = &Get(_unitsConfig.Data, &UnitData::UnitType, _playerConfig.UnitType);
  auto stat = hero->Stats.find(statId);
  // A stat that the unit's configuration does not list counts as 0.
  return stat == hero->Stats.end() ? 0 : stat->second;
}

int32_t StatsService::GetDistributedCount(StatId stat) const {
  auto* state = Find(_profileStatsState.Stats, &StatState::StatId, stat);
  return state ? state->DistributedPointsCount : 0;
}

// Without a free point nothing changes and no callback is queued.
void StatsService::Process(const DistributeStatPoint& operation, DateTime) {
  if (FreeStatPoints() <= 0) return;
  auto* state = Find(_profileStatsState.Stats, &StatState::StatId, operation.StatId);
  // A stat gets its entry with its first point, which is why GetDistributedCount returns 0 for a
  // missing one.
  if (!state) state = &_profileStatsState.Stats.emplace_back(StatState{operation.StatId, 0});
  state->DistributedPointsCount = AddSaturated(state->DistributedPointsCount, 1);
  _profileStatsState.FreeStatPoints--;
  StatDistributed.Enqueue(operation.StatId);
}

// The number of points depends on the level reached. The callback carries this gain, not the new
// total.
void StatsService::OnLevelUp(int32_t level) {
  int32_t points = AtOrLast(_statsDistributionConfig.LevelDistributionPoints, level);
  _profileStatsState.FreeStatPoints = AddSaturated(FreeStatPoints(), points);
  EarnedStatPoints.Enqueue(points);
}

}  // namespace Backend::Shared::Services::Stats

template struct Core::Service<Backend::Shared::Services::Stats::StatsService>;
