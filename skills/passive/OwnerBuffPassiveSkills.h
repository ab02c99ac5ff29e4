/*
 * Binds the shared owner buff to concrete stats. Each struct picks the skill stat that supplies
 * the amount and the unit stats it raises, while the base class applies, updates and removes the
 * buff.
 */
#pragma once
#include "skills/passive/OwnerBuffPassiveSkill.h"

namespace Features::Player::Skills::Passive {

struct OwnerCritChancePassiveSkill : OwnerBuffPassiveSkill {
  explicit OwnerCritChancePassiveSkill(const Units::UnitsService& unitsService)
      : OwnerBuffPassiveSkill(unitsService, SkillStatId::CriticalHitChanceUp, {StatId::CriticalHitChance}) {}
};

struct OwnerLifestealUpPassiveSkill : OwnerBuffPassiveSkill {
  explicit OwnerLifestealUpPassiveSkill(const Units::UnitsService& unitsService)
      : OwnerBuffPassiveSkill(unitsService, SkillStatId::LifestealUp, {StatId::LifeSteal}) {}
};

// Both ends of the damage range get the same amount: with DamageUp at 3, 10 to 14 becomes 13 to
// 17.
struct OwnerMeleeDamageUpPassiveSkill : OwnerBuffPassiveSkill {
  explicit OwnerMeleeDamageUpPassiveSkill(const Units::UnitsService& unitsService)
      : OwnerBuffPassiveSkill(unitsService, SkillStatId::DamageUp, {StatId::DamageMin, StatId::DamageMax}) {}
};

// Reads the same skill stat as the melee version, but raises the ranged pair.
struct OwnerRangeDamageUpPassiveSkill : OwnerBuffPassiveSkill {
  explicit OwnerRangeDamageUpPassiveSkill(const Units::UnitsService& unitsService)
      : OwnerBuffPassiveSkill(unitsService, SkillStatId::DamageUp, {StatId::DamageRangeMin, StatId::DamageRangeMax}) {}
};

}  // namespace Features::Player::Skills::Passive
