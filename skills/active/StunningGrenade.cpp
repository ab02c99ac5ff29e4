/*
 * Throws a bomb in an arc that hurts and stuns enemies where it lands. Use fixes the goal before
 * the wind-up and passes it to Throw, which runs on its own after the release. The goal doesn't
 * follow the target, so a unit that walks away can escape.
 */
#include "skills/active/StunningGrenade.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/navigation/Navigation.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"
#include "skills/buffs/StunBuff.h"

namespace Features::Player::Skills {

Task<> StunningGrenade::Use(SkillUse use) {
  constexpr float WindUp = 0.3f, Recovery = 0.2f, GroundReach = 3;
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  // Kept for the impact, which then needs no caster: he may be gone while the bomb flies.
  TeamId team = caster->Data.TeamId;
  Units::ControlLock rooted = _kit.Root(use);
  AtEnd release([&] { _kit.TurnTo(use, Vector3(0)); });

  Transform& body = caster->View.GetTransform();
  // Without a target the bomb goes the full range ahead, moved to the nearest walkable point if
  // one lies within reach.
  Vector3 goal = body.Position() + body.Forward() * use[SkillStatId::Range];
  if (auto target = _kit.TargetWithin(use, use[SkillStatId::Range])) {
    body.SetForward(OnGround(target->Position() - body.Position()));
    _kit.TurnTo(use, target->Position());
    goal = target->View.HitEffectAttachPoint().Position();
  } else if (auto ground = Navigation::Nearest(goal, GroundReach)) {
    goal = *ground;
  }
  _kit.Animate(use, "throw");
  _kit.PlaySoundAt(use.Config.CastSoundPath, use.CasterId);
  co_await Delay(WindUp);
  use.Afterwards.Run(Throw(use, team, goal));
  co_await Delay(Recovery);
}

Task<> StunningGrenade::Throw(SkillUse use, TeamId team, Vector3 goal) {
  constexpr float Speed = 10, Height = 1.5f, Near = 0.1f;
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  Vector3 start = _kit.Hand(*caster, Units::AttachPoint::HandRight);
  {
    auto bomb = _kit.Hold(use.Config.CastEffectPath, start);
    float distance = glm::length(OnGround(goal - start));
    // A goal closer than Near skips the flight, which also keeps the division below from a zero
    // distance.
    for (float flown = 0; distance - flown > Near;) {
      // The cap makes the last share exactly 1, so the bomb ends at the goal.
      flown = std::min(flown + Speed * Clock::Delta(), distance);
      float share = flown / distance;
      // Half a sine wave: zero at both ends and the full 1.5 halfway, as with 5 of 10 units flown.
      Vector3 rise = Up * std::sin(share * std::numbers::pi_v<float>) * Height;
      bomb->GetTransform().SetPosition(Lerp(start, goal, share) + rise);
      co_await NextFrame();
    }
    bomb->GetObject().SetActive(false);  // hide it at once, without a fade-out
  }
  for (const UnitId& enemyId : _kit.Enemies(team, {goal, use[SkillStatId::Radius]})) {
    _kit.Hurt(use, enemyId);
    _kit.Befall<Buffs::StunBuff>(use, enemyId, use[SkillStatId::StunDuration]);
    _kit.PlaySoundAt(use.Config.ImpactSoundPath, enemyId);
  }
  _kit.PlayEffect(use.Config.TargetEffectPath, goal);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::StunningGrenade>;
