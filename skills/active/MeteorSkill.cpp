/*
 * Shows falling rocks on the enemies around the caster, then half a second later hurts and burns
 * those who are near him at that time.
 */
#include "skills/active/MeteorSkill.h"

#include "core/container/Service.h"
#include "engine/tasks/Wait.h"
#include "skills/buffs/DamageBuffs.h"

namespace Features::Player::Skills {

Task<> MeteorSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.8f, Fall = 0.5f, Recovery = 0.5f;
  Units::ControlLock rooted = _kit.Root(use);
  _kit.Animate(use, "cast");
  _kit.PlaySoundAt(use.Config.CastSoundPath, use.CasterId);
  co_await Delay(WindUp);
  // These positions serve the picture only. An enemy who comes near during the fall is hit without
  // a rock, and one who leaves in time is spared.
  if (auto caster = _kit.Caster(use))
    for (const UnitId& enemyId : _kit.EnemiesBeside(*caster, use[SkillStatId::Radius]))
      _kit.PlayEffect(use.Config.CastEffectPath, _kit.Find(enemyId)->Position());
  _kit.PlaySoundAt(use.Config.ImpactSoundPath, use.CasterId);
  co_await Delay(Fall);
  // Targets are looked up again at the moment of impact.
  if (auto caster = _kit.Caster(use))
    for (const UnitId& enemyId : _kit.EnemiesBeside(*caster, use[SkillStatId::Radius])) {
      _kit.Hurt(use, enemyId);
      _kit.Befall<Buffs::BurnBuff>(use, enemyId, use[SkillStatId::Duration]);
    }
  co_await Delay(Recovery);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::MeteorSkill>;
