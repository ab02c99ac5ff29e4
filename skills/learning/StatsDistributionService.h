#pragma once
#include "backend/IBackendService.h"
#include "core/reactive/ReactiveValue.h"
#include "shared/rules/hero/StatsService.h"
#include "units/interaction/HeroUnitSelectionService.h"
#include "units/registry/TemporaryModificator.h"

namespace Features::Leveling {

using Units::StatId;

/// The points that the player has put into the hero's four attributes. They raise his stats, and spending one refills
/// his health and mana.
class StatsDistributionService {
public:
  using SharedStatsService = Backend::Shared::Services::Stats::StatsService;

  StatsDistributionService(Units::UnitsService& unitsService,
                           const Player::HeroUnitSelectionService& heroUnitSelectionService,
                           Network::IBackendService& backendService, SharedStatsService& statsService);

  /// Asks the shared rules to spend a point on an attribute. Without a free one nothing happens.
  void Distribute(StatId stat);
  /// Throws for a stat that takes no points.
  const IReadOnlyReactiveValue<int32_t>& GetStatDistributedPoints(StatId stat) const {
    return _distributedPoints.at(stat);
  }

private:
  void OnStatDistributed(StatId stat);
  void Apply(StatId stat, int32_t points);

  Units::UnitsService& _unitsService;
  const Units::UnitId _heroId;
  Network::IBackendService& _backendService;
  std::map<StatId, std::unique_ptr<Units::TemporaryModificator>> _currentModifiers;
  std::map<StatId, ReactiveValue<int32_t>> _distributedPoints;
  Subscriptions _subscriptions;
};

}  // namespace Features::Leveling
