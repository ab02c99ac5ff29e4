#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// Heals the nearest allies, shown as a wave that runs from one to the next.
class HealWaveSkill : public CastSkill {
public:
  explicit HealWaveSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;
};

}  // namespace Features::Player::Skills
