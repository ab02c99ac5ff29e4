#pragma once
#include "shared/data/configs/UnitsConfigs.h"
#include "units/registry/UnitId.h"

namespace Features::Units {
class UnitsService;
struct UnitInstance;
}  // namespace Features::Units

namespace Features::Teams {

using Network::Shared::Configs::Teams::RelationType;
using Network::Shared::Configs::Teams::TeamId;

/// An unlimited range.
constexpr float Everywhere = std::numeric_limits<float>::infinity();

enum class Among { TheLiving, TheDeadToo };

/// Who is whose friend or enemy. Attacks, healing and everything that chooses targets ask here.
class TeamsService {
public:
  /// Throws when the configured team ids have a gap.
  TeamsService(const Network::Shared::Configs::Teams::TeamsConfig& config, const Units::UnitsService& unitsService);

  /// How one team regards another; the other way round it may differ. An unknown team is neutral.
  RelationType GetRelationType(TeamId team, TeamId to) const;
  /// How one unit regards another. A despawned unit is neutral.
  RelationType GetRelationType(const Units::UnitId& unitId, const Units::UnitId& to) const;
  bool AreEnemies(const Units::UnitId& unitId, const Units::UnitId& other) const {
    return GetRelationType(unitId, other) == RelationType::Enemy;
  }

  /// The unit's enemies with at most `gap` between their bodies and its own, in the order of spawning.
  std::vector<Units::UnitId> EnemiesWithin(const Units::UnitInstance& unit, float gap,
                                           Among among = Among::TheLiving) const;

private:
  const Units::UnitsService& _unitsService;
  std::vector<std::vector<RelationType>> _relations;
};

}  // namespace Features::Teams
