#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// Stuns the enemies around the caster, drags them to him and strikes them there.
class PullOffSkill : public CastSkill {
public:
  explicit PullOffSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;

private:
  void Drag(const UnitInstance& caster, const UnitId& targetId) const;
};

}  // namespace Features::Player::Skills
