#pragma once
#include "shared/data/configs/StatsConfigs.h"
#include "shared/data/configs/UnitsConfigs.h"
#include "shared/data/Items.h"

namespace ContentCheck {

/// What a unit is worth in a fight, from its stats and from what it wears.
struct Strength {
  double Health = 0;
  double HealthRegeneration = 0;  // per second
  double ManaRegeneration = 0;
  double Damage = 0;         // per second, when every attack hits
  double Vulnerability = 1;  // the fraction of incoming damage that it takes

  /// The points are those that the player has given to the stats.
  static Strength Of(const Network::Shared::Configs::Units::UnitData& unit,
                     const Network::Shared::Configs::Stats::StatsConfig& stats,
                     std::span<const Network::Shared::Configs::Items::ItemInstance> worn = {},
                     const std::map<Network::Shared::Configs::Stats::StatId, float>& points = {});
};

}  // namespace ContentCheck
