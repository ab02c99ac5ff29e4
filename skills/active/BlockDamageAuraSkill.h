#pragma once
#include "skills/active/AreaBuff.h"

namespace Features::Player::Skills {

/// An aura that walks with the caster for a while: friends in it block more, enemies are hurt.
class BlockDamageAuraSkill : public CastSkill {
public:
  explicit BlockDamageAuraSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;

private:
  Task<> Protect(SkillUse use);
  void Tick(const SkillUse& use, const UnitInstance& caster, AreaBuff& block) const;
};

}  // namespace Features::Player::Skills
