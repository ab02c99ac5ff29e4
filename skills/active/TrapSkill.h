#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// Leaves a trap at the caster's feet, which explodes under the first enemy to step on it. Traps are disarmed when the
/// caster loses the skill.
class TrapSkill : public CastSkill {
public:
  explicit TrapSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;

private:
  Tasks _traps;
};

}  // namespace Features::Player::Skills
