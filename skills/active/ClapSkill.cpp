/*
 * Waits out a long wind-up, then hurts and stuns the enemies within Range; if the caster is gone
 * by then, nothing happens.
 */
#include "skills/active/ClapSkill.h"

#include "core/container/Service.h"
#include "engine/tasks/Wait.h"
#include "skills/buffs/StunBuff.h"

namespace Features::Player::Skills {

Task<> ClapSkill::Use(SkillUse use) {
  constexpr float WindUp = 1.2f, Recovery = 0.3f;
  _kit.Animate(use, "cast");
  co_await Delay(WindUp);
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  // Measured after the wind-up, so the blow lands where the caster stands now, and the effect is
  // played at that same centre.
  Area area{caster->Position(), use[SkillStatId::Range]};
  for (const UnitId& enemyId : _kit.Enemies(caster->Data.TeamId, area)) {
    _kit.Hurt(use, enemyId);
    _kit.Befall<Buffs::StunBuff>(use, enemyId, use[SkillStatId::Duration]);
  }
  _kit.PlayEffect(use.Config.CastEffectPath, area.Center);
  co_await Delay(Recovery);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::ClapSkill>;
