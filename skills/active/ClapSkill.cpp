#include "skills/active/ClapSkill.h"

#include "core/container/Service.h"
#include "core/pool/PoolExtensions.h"
#include "engine/tasks/Wait.h"
#include "skills/active/Targets.h"
#include "skills/buffs/StunBuff.h"

namespace Features::Player::Skills {

Task<> ClapSkill::Use(SkillUse use) {
  constexpr float WindUp = 1.2f, Recovery = 0.3f;
  if (auto caster = _unitsService.TryGetUnit(use.CasterId)) caster->View.AnimatorProxy().SetTrigger("cast");
  co_await Delay(WindUp);
  Strike(use);
  co_await Delay(Recovery);
}

void ClapSkill::Strike(const SkillUse& use) {
  auto caster = _unitsService.TryGetUnit(use.CasterId);
  if (!caster) return;
  Vector3 place = caster->View.GetTransform().Position();
  for (const UnitId& enemyId : EnemiesAround(place, use[SkillStatId::Range], *caster, _unitsService, _teamsService)) {
    _attackController.DamageUnit({.Attacker = use.CasterId,
                                  .Target = enemyId,
                                  .Damage = use[SkillStatId::Damage],
                                  .Skill = use.Config.SkillId,
                                  .Type = use.Config.DamageType});
    _buffsService.AddBuff<Buffs::StunBuff>(use.CasterId, enemyId, use[SkillStatId::Duration]);
  }
  PlayAndPushEffect(_componentsPoolService, use.Config.CastEffectPath, place, Quaternion(1, 0, 0, 0));
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::ClapSkill>;
