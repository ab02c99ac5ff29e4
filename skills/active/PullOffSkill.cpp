/*
 * Holds a vortex over the caster while the enemies around him are stunned and pulled in, then
 * hurts them. The targets are chosen once at the start, so later arrivals are not affected. Drag
 * moves one target for one frame.
 */
#include "skills/active/PullOffSkill.h"

#include "core/container/Service.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"
#include "skills/buffs/StunBuff.h"

namespace Features::Player::Skills {

Task<> PullOffSkill::Use(SkillUse use) {
  constexpr float Height = 0.5f, PictureRadius = 7, StunSeconds = 2, PullSeconds = 0.6f;
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  Units::ControlLock rooted = _kit.Root(use);
  auto vortex = _kit.Hold(use.Config.CastEffectPath, caster->Position() + Up * Height);
  _kit.Fit(*vortex, use[SkillStatId::Radius], PictureRadius);
  _kit.Animate(use, "cast3");
  _kit.PlaySoundAt(use.Config.CastSoundPath, use.CasterId);

  std::vector<UnitId> targets = _kit.EnemiesBeside(*caster, use[SkillStatId::Radius]);
  // Drops enemies whose agent can't be moved on the mesh; they get neither the stun nor the
  // damage.
  std::erase_if(targets, [&](const UnitId& targetId) {
    const NavAgent& agent = _kit.Find(targetId)->View.Agent();
    return !agent.IsActive() || !agent.IsOnMesh() || agent.PathStatus() == PathStatus::Invalid;
  });
  for (const UnitId& targetId : targets) _kit.Befall<Buffs::StunBuff>(use, targetId, StunSeconds);
  for (float time = 0; time < PullSeconds; time += Clock::Delta()) {
    // Without a caster the pull stops, but the time runs on and the damage still follows.
    if (auto puller = _kit.Caster(use))
      for (const UnitId& targetId : targets) Drag(*puller, targetId);
    co_await NextFrame();
  }
  for (const UnitId& targetId : targets) _kit.Hurt(use, targetId, "PullOff");
}

void PullOffSkill::Drag(const UnitInstance& caster, const UnitId& targetId) const {
  constexpr float Speed = 6, Margin = 1.2f;
  auto target = _kit.Find(targetId);
  // Units with no move speed of their own stay in place, though they are stunned and hurt like the
  // others.
  if (!target || !target->View.IsActive() || IsNothing(target->Stats[StatId::MoveSpeed].InitialValue())) return;
  Vector3 way = caster.Position() - target->Position();
  NavAgent& agent = target->View.Agent();
  // Stops before the bodies overlap: two radii of 0.5 give a limit of 1.2. A whole pull covers
  // about 3.6 units, 6 per second for 0.6 seconds.
  if (glm::length(way) > Margin * (agent.Radius + caster.View.Agent().Radius))
    agent.Move(Normalize(way) * Speed * Clock::Delta());
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::PullOffSkill>;
