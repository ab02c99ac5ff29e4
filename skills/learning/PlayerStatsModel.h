/*
 * Declares the model behind the display of the hero's stats. It owns the raised set of stats, the
 * two lists and the count of free points, while the points already spent stay in the distribution
 * service and are only passed through.
 */
#pragma once
#include "skills/learning/IReadOnlyPlayerStatsModel.h"
#include "skills/learning/StatsDistributionService.h"

namespace Features::Player::Skills::Model {

/// Tracks the hero's stats, and keeps a second set in which every attribute has one more point.
class PlayerStatsModel : public IReadOnlyPlayerStatsModel {
public:
  using SharedStatsService = Backend::Shared::Services::Stats::StatsService;
  using StatsDistributionService = Leveling::StatsDistributionService;
  using StatsConfig = Network::Shared::Configs::Stats::StatsConfig;

  PlayerStatsModel(const HeroUnitSelectionService& heroUnitSelectionService, Units::UnitsService& unitsService,
                   Units::StatsService& statsService, SharedStatsService& sharedStatsService,
                   const StatsDistributionService& statsDistributionService, const StatsConfig& statsConfig);

  const std::vector<Units::StatModel>& Stats() const override { return _stats; }
  const std::vector<Units::StatModel>& NextStats() const override { return _nextStats; }
  const IReadOnlyReactiveValue<int32_t>& StatPoints() const override { return _statPoints; }
  const IReadOnlyReactiveValue<int32_t>& DistributedPoints(StatId stat) const override {
    return _statsDistributionService.GetStatDistributedPoints(stat);
  }

private:
  using Modificator = std::shared_ptr<const Units::StatModificator>;
  // Serves both the first copy in the constructor and the event for added modifiers.
  void AddToNext(const Modificator& modificator, StatId stat);
  // The stat is there to fit the event; the modifier alone identifies what to remove.
  void RemoveFromNext(const Modificator& modificator, StatId stat);

  const StatsDistributionService& _statsDistributionService;
  // The entries of _nextStats are made from this set, so it is declared before them and outlives
  // them.
  Units::UnitStats _nextUnitStats;
  std::vector<Units::StatModel> _stats;
  std::vector<Units::StatModel> _nextStats;
  ReactiveValue<int32_t> _statPoints;
  // Stays last, so that no handler is left when the sets and lists are destroyed.
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills::Model
