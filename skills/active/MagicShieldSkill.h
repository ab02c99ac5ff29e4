#pragma once
#include "skills/casting/CastKit.h"
#include "units/combat/DamageProcessService.h"

namespace Features::Player::Skills {

/// Puts a shield around the caster that absorbs damage until it is used up or expires.
class MagicShieldSkill : public CastSkill {
public:
  MagicShieldSkill(const CastKit& kit, DamageProcessors::DamageProcessService& damageProcessService)
      : CastSkill(kit), _damageProcessService(damageProcessService) {}

  Task<> Use(SkillUse use) override;

private:
  Task<> Shield(SkillUse use);

  DamageProcessors::DamageProcessService& _damageProcessService;
};

}  // namespace Features::Player::Skills
