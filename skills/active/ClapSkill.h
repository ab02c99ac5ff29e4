#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// A blow on the ground that hurts and stuns every enemy around the caster.
class ClapSkill : public CastSkill {
public:
  explicit ClapSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;
};

}  // namespace Features::Player::Skills
