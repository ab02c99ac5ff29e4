#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// Heals the friend who needs it most.
class HealSkill : public CastSkill {
public:
  explicit HealSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;
};

}  // namespace Features::Player::Skills
