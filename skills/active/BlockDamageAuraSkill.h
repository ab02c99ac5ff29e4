#pragma once
#include "skills/active/AreaBuff.h"

namespace Features::Player::Skills {

/// A temporary aura that follows the caster: allies in it gain block chance, enemies take damage.
class BlockDamageAuraSkill : public CastSkill {
public:
  explicit BlockDamageAuraSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;

private:
  Task<> Protect(SkillUse use);
  void Tick(const SkillUse& use, const UnitInstance& caster, AreaBuff& block) const;
};

}  // namespace Features::Player::Skills
