#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// Lets the caster walk through others for a while.
class GhostWalkSkill : public CastSkill {
public:
  explicit GhostWalkSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;

private:
  Task<> Slip(SkillUse use);
};

}  // namespace Features::Player::Skills
