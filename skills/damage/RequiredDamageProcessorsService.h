#pragma once
#include <list>

#include "skills/damage/StandardPostprocessors.h"
#include "skills/damage/StandardPreprocessors.h"
#include "units/combat/DamageProcessorGuard.h"

namespace Features::Player::Skills::DamageProcessors {

/// Gives every unit the standard damage processors, driven by its stats: block, evasion, armour, life steal and
/// reflection.
class RequiredDamageProcessorsService {
public:
  RequiredDamageProcessorsService(Units::UnitsService& unitsService, DamageProcessService& damageProcessService,
                                  HealController& healController, AttackController& attackController,
                                  ComponentsPoolService& componentsPoolService);

  // Raised with the unit that avoided part or all of the damage.
  Subscribable<UnitId>& HitBlocked() { return _block.Blocked; }
  Subscribable<UnitId>& HitEvaded() { return _evasion.Evaded; }

private:
  void OnUnitSpawned(const UnitId& unitId);
  void OnUnitDespawned(const UnitId& unitId);

  DamageProcessService& _damageProcessService;
  // Shared by all units: they keep no state between hits.
  BlockPreprocessor _block;
  EvasionPreprocessor _evasion;
  DamageReductionPreprocessor _damageReduction;
  LifeStealPostprocessor _lifeSteal;
  ReflectionPostprocessor _reflection;
  std::unordered_map<UnitId, std::list<DamageProcessorGuard>> _guards;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills::DamageProcessors
