/*
 * Throws knives in an even fan while the caster moves on at a raised speed. Use fixes the aim
 * before the wind-up, and Throw then launches from wherever the caster is by that time. What Use
 * changes on the caster is undone however it ends.
 */
#include "skills/active/FanOfArrowsSkill.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills {

namespace {

constexpr float Reach = 15;  // of a knife

}  // namespace

Task<> FanOfArrowsSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.1f, Recovery = 0.2f, AnimationSpeed = 2;
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  Units::TemporaryModificator faster = _kit.Raise(use.CasterId, StatId::MoveSpeed, use[SkillStatId::MoveSpeedUp]);
  Vector3 aim = Aim(use, *caster);
  caster->View.AnimatorProxy().SetSpeed(AnimationSpeed);
  // Also runs when the task is destroyed during a delay. The caster is looked up again because he
  // may be gone by then.
  AtEnd release([&] {
    if (auto unit = _kit.Caster(use)) unit->View.AnimatorProxy().SetSpeed(1);
    _kit.TurnTo(use, Vector3(0));
  });
  _kit.Animate(use, "cast4");
  _kit.PlaySoundAt(use.Config.CastSoundPath, use.CasterId);
  co_await Delay(WindUp);
  Throw(use, aim);
  co_await Delay(Recovery);
}

Vector3 FanOfArrowsSkill::Aim(const SkillUse& use, const UnitInstance& caster) const {
  Vector3 forward = caster.View.GetTransform().Forward();
  auto target = _kit.Target(use, Reach);
  if (!target) return forward;
  _kit.TurnTo(use, target->Position());
  Vector3 aim = OnGround(target->Position() - caster.Position());
  // With the height removed, a target on the caster's own spot gives a zero vector, which has no
  // direction to normalize.
  return IsZero(aim) ? forward : Normalize(aim);
}

void FanOfArrowsSkill::Throw(const SkillUse& use, Vector3 aim) {
  constexpr float Speed = 17;
  auto caster = _kit.Caster(use);
  // A count below one must return here, before the division by it.
  int count = Round(use[SkillStatId::ProjectilesCount]);
  if (!caster || count < 1) return;
  const Units::UnitReferenceContainer& view = caster->View;
  // Moved forward by the body's radius, so that the knives don't start inside the caster.
  Vector3 start = view.HitEffectAttachPoint().Position() + view.GetTransform().Forward() * view.Body().Radius();
  ShotImpact impact{
      .Damage = use[SkillStatId::Damage], .DamageType = use.Config.DamageType, .MetaSkillId = use.Config.SkillId};
  float step = use[SkillStatId::Angle] / float(count);
  for (int i = 0; i < count; i++) {
    // With 5 knives and an Angle of 50, step is 10 and the turns are -20, -10, 0, 10 and 20. With
    // 4, step is 12.5 and no knife flies along the aim itself: -18.75, -6.25, 6.25 and 18.75.
    float turn = step * (float(i) - float(count - 1) / 2);  // symmetric around the aim
    _projectilesController.AddProjectile(use.CasterId, "Prefabs/Projectiles/Knife", impact, start,
                                         FromAxis(Up, turn) * LookRotation(aim), Speed, Reach);
  }
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::FanOfArrowsSkill>;
