#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// Revives the nearest dead imps that are allied with the caster.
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
