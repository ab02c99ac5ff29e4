#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// A bolt that leaps from enemy to enemy.
class LightningBoltSkill : public CastSkill {
public:
  explicit LightningBoltSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;

private:
  Task<> Fly(SkillUse use);
};

}  // namespace Features::Player::Skills
