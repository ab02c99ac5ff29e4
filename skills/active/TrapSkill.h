#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// Leaves a trap at the caster's feet. It goes off under the first enemy who steps on it.
class TrapSkill : public CastSkill {
public:
  explicit TrapSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;

private:
  Task<> LieInWait(SkillUse use);
};

}  // namespace Features::Player::Skills
