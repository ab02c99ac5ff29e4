/*
 * Registers one shared set of processors for each unit as it spawns and drops the registrations as
 * it despawns. The guards of a unit sit together in _guards under its id, so one erase releases
 * them all. The processors themselves are members of the service and serve every unit at once.
 */
#include "skills/damage/RequiredDamageProcessorsService.h"

#include "core/container/Service.h"

namespace Features::Player::Skills::DamageProcessors {

// The processors are declared before _guards, so on destruction the guards go first and never
// outlive what they refer to.
RequiredDamageProcessorsService::RequiredDamageProcessorsService(Units::UnitsService& unitsService,
                                                                 DamageProcessService& damageProcessService,
                                                                 HealController& healController,
                                                                 AttackController& attackController,
                                                                 ComponentsPoolService& componentsPoolService)
    : _damageProcessService(damageProcessService),
      _block(unitsService),
      _evasion(unitsService),
      _damageReduction(unitsService),
      _lifeSteal(healController, unitsService),
      _reflection(unitsService, attackController, componentsPoolService) {
  // The event reports only later spawns, so units that already exist are handled here.
  for (const UnitId& unitId : unitsService.Units()) OnUnitSpawned(unitId);
  unitsService.OnUnitSpawned.Subscribe(_subscriptions, this, &RequiredDamageProcessorsService::OnUnitSpawned);
  unitsService.OnUnitDespawned.Subscribe(_subscriptions, this, &RequiredDamageProcessorsService::OnUnitDespawned);
}

void RequiredDamageProcessorsService::OnUnitSpawned(const UnitId& unitId) {
  // Must run once per spawn: a second call for the same id would append a second set to the list.
  auto& guards = _guards[unitId];
  // The last one added runs first: armour, then evasion, then block.
  guards.emplace_back(_damageProcessService, unitId, DamageSide::Taken, _block);
  guards.emplace_back(_damageProcessService, unitId, DamageSide::Taken, _evasion);
  guards.emplace_back(_damageProcessService, unitId, DamageSide::Taken, _damageReduction);
  // The only one on the Dealt side, because it rewards the unit that strikes.
  guards.emplace_back(_damageProcessService, unitId, DamageSide::Dealt, _lifeSteal);
  guards.emplace_back(_damageProcessService, unitId, DamageSide::Taken, _reflection);
}

void RequiredDamageProcessorsService::OnUnitDespawned(const UnitId& unitId) {
  _guards.erase(unitId);
  _damageProcessService.Clear(unitId);  // also the processors that skills have added
}

}  // namespace Features::Player::Skills::DamageProcessors

template struct Core::Service<Features::Player::Skills::DamageProcessors::RequiredDamageProcessorsService>;
