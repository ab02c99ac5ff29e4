/*
 * Wounds a unit again and again while an effect shows on its body. The logic is in the base
 * classes; the poison, bleed and burn classes differ only in the effect path, skill id and damage
 * type that they pass up. They are separate classes because BuffsService tells buffs apart by
 * class, so a unit can burn and bleed at the same time.
 */
#pragma once
#include "skills/buffs/EffectBuff.h"
#include "units/combat/AttackController.h"

namespace Features::Player::Skills::Buffs {

/// Damage over time: 3% of the unit's maximum health per second.
class DamageBuff : public EffectBuff {
public:
  // Must run before Update, which needs the target's id to read its health.
  void OnAdded(const UnitId& sourceUnitId, const UnitId& targetUnitId) override;
  void Update() override;

protected:
  DamageBuff(AttackController& attackController, const Units::UnitsService& unitsService,
             ComponentsPoolService& componentsPoolService, const char* effect, const char* skillId, DamageType type)
      : EffectBuff(unitsService, componentsPoolService, effect), _attackController(attackController) {
    _wound.Skill = skillId;
    _wound.Type = type;
  }

private:
  AttackController& _attackController;
  // Skill and type are fixed by the constructor, attacker and target by OnAdded, and the damage is
  // worked out anew for each hit.
  Wound _wound;                // the damage dealt each second
  // Starts at zero, so the first hit comes a little over a second after the buff begins, not at
  // once.
  float _accumulatedTime = 0;  // since damage was last dealt
};

class PoisonBuff : public DamageBuff {
public:
  PoisonBuff(AttackController& attackController, const Units::UnitsService& unitsService,
             ComponentsPoolService& componentsPoolService)
      : DamageBuff(attackController, unitsService, componentsPoolService, "Prefabs/Effects/PoisonEffect", "PoisonBuff",
                   DamageType::Elemental) {}
};

class BleedBuff : public DamageBuff {
public:
  BleedBuff(AttackController& attackController, const Units::UnitsService& unitsService,
            ComponentsPoolService& componentsPoolService)
      : DamageBuff(attackController, unitsService, componentsPoolService, "Prefabs/Effects/BleedEffect", "BleedEffect",
                   DamageType::Physical) {}
};

class BurnBuff : public DamageBuff {
public:
  BurnBuff(AttackController& attackController, const Units::UnitsService& unitsService,
           ComponentsPoolService& componentsPoolService)
      : DamageBuff(attackController, unitsService, componentsPoolService, "Prefabs/Effects/BurnEffect", "BurnBuff",
                   DamageType::Elemental) {}
};

}  // namespace Features::Player::Skills::Buffs
