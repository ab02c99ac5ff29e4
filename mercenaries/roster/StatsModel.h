#pragma once
#include "mercenaries/roster/MercenaryModificators.h"
#include "shared/data/Items.h"
#include "units/registry/UnitsService.h"
#include "units/stats/StatModel.h"

namespace Features::Mercenaries {

/// A mercenary's stats at some level, computed without a unit, so that they can be shown in reserve and for his next
/// upgrade.
class StatsModel : public Units::IReadOnlyStatsModel {
public:
  StatsModel(const Text& unitType, const Units::UnitsService& unitsService, Units::StatsService& statsService,
             const MercenariesConfig& mercenariesConfig);

  const std::vector<Units::StatModel>& Stats() const override { return _stats; }

  /// Everything that changes his stats. The owner of this model applies them again when the mercenary changes.
  MercenaryModificators Modificators;

private:
  StatsModel(std::unique_ptr<Units::UnitStats> unitStats, const Units::UnitData& unitType,
             Units::StatsService& statsService, const MercenariesConfig& mercenariesConfig);

  const std::unique_ptr<Units::UnitStats> _unitStats;
  std::vector<Units::StatModel> _stats;
};

}  // namespace Features::Mercenaries
