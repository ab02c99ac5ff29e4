/*
 * Puts up a projectile blocker two units before the caster and keeps the use running until its
 * duration is over.
 */
#include "skills/active/ProjectileWallSkill.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills {

Task<> ProjectileWallSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.3f, Distance = 2;
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  TeamId team = caster->Data.TeamId;
  _kit.Animate(use, "cast2");
  co_await Delay(WindUp);
  auto builder = _kit.Caster(use);  // the caster may have been despawned meanwhile
  if (!builder) co_return;
  const Transform& body = builder->View.GetTransform();
  Handle<ProjectileBlockerView> wall = _projectileBlockerService.SpawnBlocker(
      "Prefabs/Effects/WindWall", team, body.Position() + body.Forward() * Distance, body.Rotation());
  // Runs on every way out of the coroutine from here on, also when it is destroyed during the
  // wait. The handle is checked because the wall may be gone by then.
  AtEnd remove([&] {
    if (wall) _projectileBlockerService.DestroyBlocker(*wall);
  });
  co_await Delay(use[SkillStatId::Duration]);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::ProjectileWallSkill>;
