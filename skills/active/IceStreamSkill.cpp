/*
 * Turns the caster to a target, if there is one, and blows a stream of particles from his left
 * hand. The damage and the freeze come after the wind-up, for enemies in the cone at that moment.
 * The cone keeps the direction of the cast but starts where the caster stands by then.
 */
#include "skills/active/IceStreamSkill.h"

#include "core/container/Service.h"
#include "engine/tasks/Wait.h"
#include "skills/buffs/FreezeBuff.h"

namespace Features::Player::Skills {

Task<> IceStreamSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.3f, Recovery = 0.3f;
  constexpr float Speed = 10;  // of the effect's particles
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  Units::ControlLock rooted = _kit.Root(use);
  _kit.PlaySoundAt(use.Config.CastSoundPath, use.CasterId);
  _kit.Animate(use, "cast4");
  TeamId team = caster->Data.TeamId;
  Transform& body = caster->View.GetTransform();
  if (auto target = _kit.Target(use, use[SkillStatId::Range]))
    body.SetForward(OnGround(target->Position() - body.Position()));
  // Taken after the turn, so that the picture and the later hit test share one direction.
  Vector3 aim = body.Forward();

  auto& stream = _kit.PlayEffect(use.Config.CastEffectPath, _kit.Hand(*caster, Units::AttachPoint::HandLeft),
                                 LookRotation(aim), &caster->View.HitEffectAttachPoint());
  // The shape gets half the opening: 60 degrees become 30 to each side of the axis.
  stream.ParticleSystem().Shape.Angle = use[SkillStatId::Angle] / 2;
  // Particles live just long enough to cover the range: 8 units at speed 10 take 0.8 seconds.
  stream.ParticleSystem().StartLifetime = use[SkillStatId::Range] / Speed;
  stream.SetLockRotation(true);
  co_await Delay(WindUp);

  auto blower = _kit.Caster(use);
  if (!blower) co_return;
  Area area{blower->Position(), use[SkillStatId::Range]};
  std::vector<UnitId> enemies = _kit.EnemiesInCone(team, area, aim, use[SkillStatId::Angle]);
  for (const UnitId& enemyId : enemies) {
    _kit.Hurt(use, enemyId);
    _kit.Befall<Buffs::FreezeBuff>(use, enemyId, use[SkillStatId::Duration]);
  }
  if (!enemies.empty()) _kit.PlaySound(use.Config.ImpactSoundPath, area.Center);
  _kit.SetPose(use, "castChanneling3", false);
  co_await Delay(Recovery);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::IceStreamSkill>;
