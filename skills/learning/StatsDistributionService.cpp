/*
 * Mirrors the spent points of the shared rules and turns them into modifiers on the hero.
 * Distribute only sends a request; the count and the modifier change when the StatDistributed
 * event reaches OnStatDistributed.
 */
#include "skills/learning/StatsDistributionService.h"

#include "core/container/Service.h"

namespace Features::Leveling {

StatsDistributionService::StatsDistributionService(Units::UnitsService& unitsService,
                                                   const Player::HeroUnitSelectionService& heroUnitSelectionService,
                                                   Network::IBackendService& backendService,
                                                   SharedStatsService& statsService)
    : _unitsService(unitsService), _heroId(heroUnitSelectionService.SelectedHeroId()), _backendService(backendService) {
  statsService.StatDistributed.Subscribe(_subscriptions, this, &StatsDistributionService::OnStatDistributed);
  for (StatId stat : {StatId::Strength, StatId::Dexterity, StatId::Constitution, StatId::Intelligence}) {
    // An attribute with 0 points gets an entry too, because later lookups use at, which throws for
    // a missing key.
    int32_t points = statsService.GetDistributedCount(stat);
    _distributedPoints[stat].Set(points);
    if (points > 0) Apply(stat, points);
  }
}

void StatsDistributionService::Distribute(StatId stat) {
  _backendService.ProcessSharedOperation(Backend::Shared::Operations::DistributeStatPoint{.StatId = stat});
}

void StatsDistributionService::OnStatDistributed(StatId stat) {
  ReactiveValue<int32_t>& points = _distributedPoints.at(stat);
  points.Set(points.Value() + 1);
  Apply(stat, points.Value());
}

void StatsDistributionService::Apply(StatId stat, int32_t points) {
  auto& modifier = _currentModifiers[stat];
  // The modifier holds the whole total, so the old one must go first. Otherwise, on the step from
  // 3 points to 4, both would exist while the new one is made.
  modifier.reset();
  modifier = std::make_unique<Units::TemporaryModificator>(_unitsService, _heroId, stat,
                                                           Units::ModificationType::Absolute, float(points));
  // The refill comes after the modifier, so that it uses the raised maximum.
  Units::UnitRuntimeStats& runtimeStats = _unitsService.GetRuntimeStats(_heroId);
  for (auto id : {Units::RuntimeStatId::Health, Units::RuntimeStatId::Mana})
    runtimeStats[id].Set(runtimeStats[id].MaxValue());
}

}  // namespace Features::Leveling

template struct Core::Service<Features::Leveling::StatsDistributionService>;
