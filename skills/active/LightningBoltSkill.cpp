/*
 * Throws a bolt after the wind-up and lets it fly from enemy to enemy. Use hands Fly to
 * use.Afterwards, so the cast ends after its recovery without waiting for the flight. Fly repeats
 * three steps: approach the target, strike it, look for the nearest next one.
 */
#include "skills/active/LightningBoltSkill.h"

#include "core/container/Service.h"
#include "core/effects/TrailEffectReferenceContainer.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills {

Task<> LightningBoltSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.3f, Recovery = 0.75f;
  _kit.PlaySoundAt(use.Config.CastSoundPath, use.CasterId);
  Units::ControlLock rooted = _kit.Root(use);
  _kit.Animate(use, "cast2");
  co_await Delay(WindUp);
  use.Afterwards.Run(Fly(use));
  co_await Delay(Recovery);
}

Task<> LightningBoltSkill::Fly(SkillUse use) {
  constexpr float Near = 0.1f;
  auto caster = _kit.Caster(use);
  auto first = _kit.TargetWithin(use, use[SkillStatId::Range]);
  if (!caster || !first) co_return;
  TeamId team = caster->Data.TeamId;
  caster->View.GetTransform().SetForward(OnGround(first->Position() - caster->Position()));
  auto bolt = _kit.Hold<TrailEffectReferenceContainer>(use.Config.CastEffectPath,
                                                       _kit.Hand(*caster, Units::AttachPoint::HandLeft));
  UnitId targetId = first->Id;
  for (int hits = 1;; hits++) {
    // The target was found just before, with no wait in between, so it can be used unchecked.
    Vector3 goal = _kit.Find(targetId)->Position();
    while (true) {
      if (auto target = _kit.Find(targetId)) goal = target->Position();  // else where it was last seen
      Transform& place = bolt->GetTransform();
      Vector3 way = OnGround(goal - place.Position());
      float left = glm::length(way);
      if (left < Near) break;
      // The step is capped by the way left, so the bolt can't overshoot: at speed 20 a frame of
      // 0.05 seconds allows 1 unit, but with 0.4 left it moves 0.4.
      place.SetPosition(place.Position() + way / left * std::min(left, use[SkillStatId::Speed] * Clock::Delta()));
      co_await NextFrame();
    }
    if (!_kit.Find(targetId)) co_return;
    _kit.Hurt(use, targetId);
    _kit.PlaySound(use.Config.ImpactSoundPath, goal);
    // Only the unit just struck is passed along, so the bolt may return to earlier ones: two
    // enemies and four targets can give A, B, A, B.
    auto next = _kit.NearestEnemy(team, {goal, use[SkillStatId::Range]}, targetId);
    if (float(hits) >= use[SkillStatId::Targets] || !next) co_return;
    targetId = next->Id;
  }
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::LightningBoltSkill>;
