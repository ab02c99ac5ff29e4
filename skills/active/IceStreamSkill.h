#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// A cone of ice that hurts and freezes.
class IceStreamSkill : public CastSkill {
public:
  explicit IceStreamSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;
};

}  // namespace Features::Player::Skills
