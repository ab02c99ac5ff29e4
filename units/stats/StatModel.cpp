/*
 * Gathers what a stat line shows; the line keeps a reference to the stat inside the container, so
 * it must not be used after the container is gone.
 */
#include "units/stats/StatModel.h"

namespace Features::Units {

StatModel StatModel::Make(StatId id, const UnitStats& stats, const Network::Shared::Configs::Units::UnitData& unitType,
                          StatsService& statsService) {
  return {id,
          stats[id],
          statsService.GetStatFormattedValue(id, stats),
          statsService.GetStatName(id),
          statsService.IsBaseStat(id),
          std::ranges::count(unitType.MainStats, id) > 0};
}

}  // namespace Features::Units
