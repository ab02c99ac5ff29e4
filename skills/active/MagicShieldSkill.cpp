/*
 * Plays the cast and then leaves the shield to a task of its own, so Use ends while the shield
 * still stands. The shield works as a damage processor on the caster's taken damage. It ends when
 * it is broken, when its time is up or when the caster is gone.
 */
#include "skills/active/MagicShieldSkill.h"

#include "core/container/Service.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"
#include "skills/damage/MagicShieldPreprocessor.h"
#include "units/combat/DamageProcessorGuard.h"

namespace Features::Player::Skills {

using DamageProcessors::DamageSide;

Task<> MagicShieldSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.3f;
  _kit.Animate(use, "cast3");
  _kit.PlaySoundOn(use.Config.CastSoundPath, use.CasterId);
  co_await Delay(WindUp);
  _kit.PlaySoundOn(use.Config.ImpactSoundPath, use.CasterId);
  use.Afterwards.Run(Shield(use));
}

Task<> MagicShieldSkill::Shield(SkillUse use) {
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  Transform& body = caster->View.GetTransform();
  auto effect = _kit.Hold(use.Config.CastEffectPath, body.Position(), body.Rotation(), &body);
  DamageProcessors::MagicShieldPreprocessor shield(use[SkillStatId::MagicShield]);
  // Declared after the shield and so destroyed before it: the guard refers to a local object and
  // must not outlive it.
  DamageProcessors::DamageProcessorGuard guard(_damageProcessService, use.CasterId, DamageSide::Taken, shield);

  bool isBroken = false;
  Subscriptions subscriptions;
  shield.OnDestroyed.Subscribe(subscriptions, [&] { isBroken = true; });
  const float end = Clock::Time() + use[SkillStatId::Duration];
  auto isOver = Until([&] { return isBroken || Clock::Time() >= end || !_kit.Caster(use); });
  co_await isOver;
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::MagicShieldSkill>;
