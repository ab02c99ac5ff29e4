#include "skills/damage/RequiredDamageProcessorsService.h"

#include "core/container/Service.h"

namespace Features::Player::Skills::DamageProcessors {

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
  for (const UnitId& unitId : unitsService.Units()) OnUnitSpawned(unitId);
  unitsService.OnUnitSpawned.Subscribe(_subscriptions, this, &RequiredDamageProcessorsService::OnUnitSpawned);
  unitsService.OnUnitDespawned.Subscribe(_subscriptions, &damageProcessService, &DamageProcessService::Clear);
}

void RequiredDamageProcessorsService::OnUnitSpawned(const UnitId& unitId) {
  // Who came last acts first: armour, then dodging, then blocking.
  _damageProcessService.AddPreprocessor(unitId, DamageSide::Taken, _block);
  _damageProcessService.AddPreprocessor(unitId, DamageSide::Taken, _evasion);
  _damageProcessService.AddPreprocessor(unitId, DamageSide::Taken, _damageReduction);
  _damageProcessService.AddPostprocessor(unitId, DamageSide::Dealt, _lifeSteal);
  _damageProcessService.AddPostprocessor(unitId, DamageSide::Taken, _reflection);
}

}  // namespace Features::Player::Skills::DamageProcessors

template struct Core::Service<Features::Player::Skills::DamageProcessors::RequiredDamageProcessorsService>;
