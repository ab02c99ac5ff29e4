#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// Leaves a trap at the caster's feet. It goes off under the first enemy who steps on it. Once the caster has lost the
/// skill, it is cold iron.
class TrapSkill : public CastSkill {
public:
  explicit TrapSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;

private:
  Tasks _traps;
};

}  // namespace Features::Player::Skills
