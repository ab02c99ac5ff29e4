#pragma once
#include "shared/data/configs/UnitsConfigs.h"
#include "units/stats/StatsService.h"

namespace Features::Units {

/// One line in a list of stats, which updates with the stat.
struct StatModel {
  StatId Id{};
  const IReadOnlyReactiveStat& Stat;
  StatsService::LiveText StatFormatted;
  Text StatName;
  bool Base;  // points are spent on it
  bool Main;  // it counts most for this type of unit

  /// The line of a stat of a unit, or of stats that such a unit would have.
  static StatModel Make(StatId id, const UnitStats& stats, const Network::Shared::Configs::Units::UnitData& unitType,
                        StatsService& statsService);
};

/// The stats of a unit in the order in which they are shown. The list is fixed; the values of its lines update.
class IReadOnlyStatsModel {
public:
  virtual ~IReadOnlyStatsModel() = default;
  virtual const std::vector<StatModel>& Stats() const = 0;
};

}  // namespace Features::Units
