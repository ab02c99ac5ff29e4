#pragma once
#include "units/registry/UnitsService.h"
#include "units/teams/TeamsService.h"

namespace Features::Player::Skills {

/// The living enemies of a unit that are nearer to a place than so much, in the order of spawning. Striking one may
/// take others away: ask for each before its turn.
std::vector<Units::UnitId> EnemiesAround(Vector3 place, float radius, const Units::UnitInstance& unit,
                                         const Units::UnitsService& unitsService,
                                         const Teams::TeamsService& teamsService);

}  // namespace Features::Player::Skills
