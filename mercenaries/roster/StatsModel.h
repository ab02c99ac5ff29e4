#pragma once
#include "mercenaries/roster/MercenaryModificators.h"
#include "shared/data/Items.h"
#include "units/registry/UnitsService.h"
#include "units/stats/StatModel.h"

namespace Features::Mercenaries {

/// The stats of a mercenary at some level, worked out without a unit: so he can be looked at in reserve, too, and as he
/// would be after his next training.
class StatsModel : public Units::IReadOnlyStatsModel {
public:
  StatsModel(const Text& unitType, const Units::UnitsService& unitsService, Units::StatsService& statsService,
             const MercenariesConfig& mercenariesConfig);

  const std::vector<Units::StatModel>& Stats() const override { return _stats; }

  /// All that changes his stats. It is put on anew by whoever follows the mercenary.
  MercenaryModificators Modificators;

private:
  StatsModel(std::unique_ptr<Units::UnitStats> unitStats, const Units::UnitData& unitType,
             Units::StatsService& statsService, const MercenariesConfig& mercenariesConfig);

  const std::unique_ptr<Units::UnitStats> _unitStats;
  std::vector<Units::StatModel> _stats;
};

}  // namespace Features::Mercenaries
