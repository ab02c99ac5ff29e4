/*
 * Remembers for each team when one of its units last dealt or took damage. The times are written
 * by the damage event and read by team or by unit.
 */
#include "units/combat/TeamsBattlesService.h"

#include "core/container/Service.h"
#include "engine/tasks/Clock.h"

namespace Features::Teams {

TeamsBattlesService::TeamsBattlesService(const Units::UnitsService& unitsService,
                                         Player::AttackController& attackController)
    : _unitsService(unitsService) {
  attackController.UnitDamaged.Subscribe(_subscriptions, this, &TeamsBattlesService::OnUnitDamaged);
}

// A team that has not fought yet gets a default value, and no entry is made for it.
TeamBattleInfo TeamsBattlesService::GetUnitTeamBattleInfo(TeamId team) const {
  auto battle = _battles.find(team);
  return battle == _battles.end() ? TeamBattleInfo() : battle->second;
}

TeamBattleInfo TeamsBattlesService::GetUnitTeamBattleInfo(const Units::UnitId& unitId) const {
  return GetUnitTeamBattleInfo(_unitsService.GetInfo(unitId).TeamId);
}

// Target and attacker are looked up separately, so if one is gone the other's team is still
// marked.
void TeamsBattlesService::OnUnitDamaged(const Player::Wound& wound) {
  // Poison still ticks after its source has despawned, and a hit may despawn its target.
  for (const Units::UnitId* id : {&wound.Target, &wound.Attacker})
    if (auto unit = _unitsService.TryGetUnit(*id)) _battles[unit->Data.TeamId] = {Clock::Time()};
}

}  // namespace Features::Teams

template struct Core::Service<Features::Teams::TeamsBattlesService>;
