#pragma once
#include "skills/casting/CastKit.h"
#include "units/combat/ProjectilesController.h"

namespace Features::Player::Skills {

/// Throws a fan of knives. The caster can keep moving.
class FanOfArrowsSkill : public CastSkill {
public:
  FanOfArrowsSkill(const CastKit& kit, ProjectilesController& projectilesController)
      : CastSkill(kit), _projectilesController(projectilesController) {}

  Task<> Use(SkillUse use) override;

private:
  /// Turns the caster to his target, if he has one, and returns the direction of the throw.
  Vector3 Aim(const SkillUse& use, const UnitInstance& caster) const;
  void Throw(const SkillUse& use, Vector3 aim);

  ProjectilesController& _projectilesController;
};

}  // namespace Features::Player::Skills
