#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// A bomb that is thrown in an arc. It hurts and stuns where it lands.
class StunningGrenade : public CastSkill {
public:
  explicit StunningGrenade(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;

private:
  Task<> Throw(SkillUse use, TeamId team, Vector3 goal);
};

}  // namespace Features::Player::Skills
