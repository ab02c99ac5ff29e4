#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// Rocks fall on every enemy around the caster and set him on fire.
class MeteorSkill : public CastSkill {
public:
  explicit MeteorSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;
};

}  // namespace Features::Player::Skills
