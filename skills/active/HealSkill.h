#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// Heals the ally in range with the lowest share of health.
class HealSkill : public CastSkill {
public:
  explicit HealSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;
};

}  // namespace Features::Player::Skills
