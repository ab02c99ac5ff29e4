/*
 * Builds a stat sheet for a unit type without spawning a unit, listing the configured stats that
 * the type has, in the configured order.
 */
#include "mercenaries/roster/StatsModel.h"

namespace Features::Mercenaries {

StatsModel::StatsModel(const Text& unitType, const Units::UnitsService& unitsService, Units::StatsService& statsService,
                       const MercenariesConfig& mercenariesConfig)
    : StatsModel(unitsService.CreateUnitStats(unitType), unitsService.GetUnitTypeInfo(unitType), statsService,
                 mercenariesConfig) {}

StatsModel::StatsModel(std::unique_ptr<Units::UnitStats> unitStats, const Units::UnitData& unitType,
                       Units::StatsService& statsService, const MercenariesConfig& mercenariesConfig)
    : Modificators(*unitStats), _unitStats(std::move(unitStats)) {
  for (StatId stat : mercenariesConfig.DisplayedStats)
    if (_unitStats->Has(stat)) _stats.push_back(Units::StatModel::Make(stat, *_unitStats, unitType, statsService));
}

}  // namespace Features::Mercenaries
