#include "skills/active/ProjectileWallSkill.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills {

Task<> ProjectileWallSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.3f;
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  TeamId team = caster->Data.TeamId;
  _kit.Animate(use, "cast2");
  co_await Delay(WindUp);
  use.Afterwards.Run(Stand(use, team));  // he fights on behind it
}

Task<> ProjectileWallSkill::Stand(SkillUse use, TeamId team) {
  constexpr float Distance = 2;
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  const Transform& body = caster->View.GetTransform();
  Handle<ProjectileBlockerView> wall = _projectileBlockerService.SpawnBlocker(
      "Prefabs/Effects/WindWall", team, body.Position() + body.Forward() * Distance, body.Rotation());
  AtEnd remove([&] {
    if (wall) _projectileBlockerService.DestroyBlocker(*wall);
  });
  co_await Delay(use[SkillStatId::Duration]);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::ProjectileWallSkill>;
