#pragma once
#include "skills/casting/CastKit.h"
#include "units/combat/ProjectileBlockerService.h"

namespace Features::Player::Skills {

/// Puts a wall of wind before the caster, which the projectiles of his enemies don't pass. The use lasts until
/// the wall is gone: meanwhile the caster can walk, but neither attack nor cast.
class ProjectileWallSkill : public CastSkill {
public:
  ProjectileWallSkill(const CastKit& kit, ProjectileBlockerService& projectileBlockerService)
      : CastSkill(kit), _projectileBlockerService(projectileBlockerService) {}

  Task<> Use(SkillUse use) override;

private:
  ProjectileBlockerService& _projectileBlockerService;
};

}  // namespace Features::Player::Skills
