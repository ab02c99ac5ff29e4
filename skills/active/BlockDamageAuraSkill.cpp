/*
 * Casts an aura in two stages: Use roots the caster for the wind-up only, then leaves Protect
 * running in use.Afterwards. Protect wakes each frame and calls Tick at intervals of Rate. The
 * effect and the block bonuses are its locals, so they end together with it.
 */
#include "skills/active/BlockDamageAuraSkill.h"

#include "core/container/Service.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"
#include "skills/effects/HealingMarkEffect.h"

namespace Features::Player::Skills {

Task<> BlockDamageAuraSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.3f;
  Units::ControlLock rooted = _kit.Root(use);
  _kit.Animate(use, "cast2");
  _kit.PlaySoundAt(use.Config.CastSoundPath, use.CasterId);
  co_await Delay(WindUp);
  use.Afterwards.Run(Protect(use));
}

Task<> BlockDamageAuraSkill::Protect(SkillUse use) {
  auto beginner = _kit.Caster(use);
  if (!beginner) co_return;
  auto aura = _kit.Hold<Views::HealingMarkEffect>(use.Config.CastEffectPath, beginner->Position(), NoRotation,
                                                  &beginner->View.GetTransform());
  // Scaled by the diameter: a Radius of 4 gives a scale of 8.
  aura->RangeRoot().SetLocalScale(Vector3(2 * use[SkillStatId::Radius]));
  AreaBuff block(_kit, use[SkillStatId::BlockChance]);
  const float end = Clock::Time() + use[SkillStatId::Duration];
  // The first tick comes one Rate after the start. As the end is tested before the tick, one due
  // at the very end is dropped.
  float nextTick = Clock::Time() + use[SkillStatId::Rate];
  while (true) {
    co_await NextFrame();
    auto caster = _kit.Caster(use);
    if (!caster || !aura || Clock::Time() >= end) co_return;  // the effect is destroyed with the caster's view
    if (Clock::Time() < nextTick) continue;
    Tick(use, *caster, block);
    // Counted from the current frame, so a long frame delays the later ticks instead of causing a
    // burst of them.
    nextTick = Clock::Time() + use[SkillStatId::Rate];
  }
}

void BlockDamageAuraSkill::Tick(const SkillUse& use, const UnitInstance& caster, AreaBuff& block) const {
  TeamId team = caster.Data.TeamId;
  Area area = Area{caster.Position(), use[SkillStatId::Radius]}.WithEdge();
  _kit.PlaySound(use.Config.ImpactSoundPath, area.Center);
  // Friends who have left the area lose their bonus only here, up to about one Rate late.
  block.Cover(_kit.Friends(team, area));
  for (const UnitId& enemyId : _kit.Enemies(team, area))
    _kit.Hurt({.Attacker = use.CasterId,
               .Target = enemyId,
               .Damage = use[SkillStatId::Damage],
               .Skill = use.Config.SkillId,
               .Type = DamageType::Elemental,
               .Pure = true});
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::BlockDamageAuraSkill>;
