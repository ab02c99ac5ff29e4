/*
 * Declares two processors that act on a hit through other controllers instead of changing its
 * damage: one heals the attacker, the other deals new damage to it. Neither keeps any state of its
 * own between hits.
 */
#pragma once
#include "units/combat/AttackController.h"
#include "units/combat/HealController.h"

namespace Features::Player::Skills::DamageProcessors {

/// Gives the attacker a share of the damage back as health.
class LifeStealPostprocessor : public IDamagePostprocessor {
public:
  LifeStealPostprocessor(HealController& healController, const Units::UnitsService& unitsService)
      : _healController(healController), _unitsService(unitsService) {}
  // Does nothing if the attacker cannot be found or has no health left.
  void Postprocess(float damage, const Wound& wound) override;

private:
  // Not owned, and must outlive the processor.
  HealController& _healController;
  const Units::UnitsService& _unitsService;
};

/// Reflects a share of the damage back at the attacker.
class ReflectionPostprocessor : public IDamagePostprocessor {
public:
  ReflectionPostprocessor(const Units::UnitsService& unitsService, AttackController& attackController,
                          ComponentsPoolService& componentsPoolService)
      : _unitsService(unitsService),
        _attackController(attackController),
        _componentsPoolService(componentsPoolService) {}
  // Skips pure damage. Otherwise calls back into the attack controller, with attacker and target
  // swapped.
  void Postprocess(float damage, const Wound& wound) override;

private:
  const Units::UnitsService& _unitsService;
  AttackController& _attackController;
  ComponentsPoolService& _componentsPoolService;
};

}  // namespace Features::Player::Skills::DamageProcessors
