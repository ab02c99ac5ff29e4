#pragma once
#include <list>

#include "skills/damage/StandardPostprocessors.h"
#include "skills/damage/StandardPreprocessors.h"
#include "units/combat/DamageProcessorGuard.h"

namespace Features::Player::Skills::DamageProcessors {

/// Lets every unit block, dodge, wear armour, steal life and throw damage back, as far as its stats allow.
class RequiredDamageProcessorsService {
public:
  RequiredDamageProcessorsService(Units::UnitsService& unitsService, DamageProcessService& damageProcessService,
                                  HealController& healController, AttackController& attackController,
                                  ComponentsPoolService& componentsPoolService);

  // The unit that got away, wholly or in part.
  Subscribable<UnitId>& HitBlocked() { return _block.Blocked; }
  Subscribable<UnitId>& HitEvaded() { return _evasion.Evaded; }

private:
  void OnUnitSpawned(const UnitId& unitId);
  void OnUnitDespawned(const UnitId& unitId);

  DamageProcessService& _damageProcessService;
  // One of each serves all units: they keep nothing between two hits.
  BlockPreprocessor _block;
  EvasionPreprocessor _evasion;
  DamageReductionPreprocessor _damageReduction;
  LifeStealPostprocessor _lifeSteal;
  ReflectionPostprocessor _reflection;
  std::unordered_map<UnitId, std::list<DamageProcessorGuard>> _guards;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills::DamageProcessors
