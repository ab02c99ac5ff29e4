#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// Raises the nearest dead imps of the caster's side.
class RespawnSkill : public CastSkill {
public:
  explicit RespawnSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;

private:
  void TurnToFallen(const SkillUse& use) const;
  void Raise(const SkillUse& use) const;
  std::vector<UnitId> FindFallen(const SkillUse& use) const;
};

}  // namespace Features::Player::Skills
