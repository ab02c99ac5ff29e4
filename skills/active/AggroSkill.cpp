/*
 * Puts an AggroBuff on the enemies in range and marks the caster as aggro target for the same
 * duration. The mark is kept by StandOut, which runs in use.Afterwards, so Use can end after its
 * short recovery.
 */
#include "skills/active/AggroSkill.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/tasks/Wait.h"
#include "skills/buffs/AggroBuff.h"

namespace Features::Player::Skills {

Task<> AggroSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.3f, Recovery = 0.3f, PictureRadius = 7;
  _kit.Animate(use, "cast3");
  co_await Delay(WindUp);
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  Area area{caster->Position(), use[SkillStatId::Range]};
  for (const UnitId& enemyId : _kit.Enemies(caster->Data.TeamId, area))
    _kit.Befall<Buffs::AggroBuff>(use, enemyId, use[SkillStatId::Duration]);
  use.Afterwards.Run(StandOut(use));
  _kit.Fit(_kit.PlayEffect(use.Config.CastEffectPath, area.Center), area.Radius, PictureRadius);
  co_await Delay(Recovery);
}

Task<> AggroSkill::StandOut(SkillUse use) {
  _aggroService.SetAggroTarget(use.CasterId);
  // Also runs if the task is destroyed during the delay, so the mark can't outlast it.
  AtEnd forget([&] { _aggroService.ResetAggroTarget(use.CasterId); });
  co_await Delay(use[SkillStatId::Duration]);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::AggroSkill>;
