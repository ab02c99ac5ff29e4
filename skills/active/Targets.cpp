/*
 * Takes all enemies of a unit, wherever they are, and drops those too far from the given place,
 * which need not be the unit's own.
 */
#include "skills/active/Targets.h"

namespace Features::Player::Skills {

std::vector<Units::UnitId> EnemiesAround(Vector3 place, float radius, const Units::UnitInstance& unit,
                                         const Units::UnitsService& unitsService,
                                         const Teams::TeamsService& teamsService) {
  std::vector<Units::UnitId> enemies = teamsService.EnemiesWithin(unit, Teams::Everywhere);
  std::erase_if(enemies, [&](const Units::UnitId& enemyId) {
    // An enemy exactly at the radius is dropped. Height counts too, as the distance is
    // three-dimensional.
    return glm::distance(unitsService.GetUnitView(enemyId).GetTransform().Position(), place) >= radius;
  });
  return enemies;
}

}  // namespace Features::Player::Skills
