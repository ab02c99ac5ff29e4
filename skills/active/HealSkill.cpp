/*
 * Roots the caster for the wind-up and then heals the one friend in range with the lowest share of
 * health, searching around the place where the caster stands after the delay.
 */
#include "skills/active/HealSkill.h"

#include "core/container/Service.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills {

Task<> HealSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.3f, Recovery = 0.3f;
  Units::ControlLock rooted = _kit.Root(use);
  _kit.Animate(use, "cast2");
  _kit.PlaySoundAt(use.Config.CastSoundPath, use.CasterId);
  co_await Delay(WindUp);
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  std::vector<UnitId> friends = _kit.Friends(caster->Data.TeamId, {caster->Position(), use[SkillStatId::Radius]});
  // Shares are compared, not amounts: 90 of 300 goes before 50 of 100. The first of equals wins,
  // and an empty list gives end().
  auto weakest = std::ranges::min_element(
      friends, {}, [&](const UnitId& id) { return _kit.Find(id)->RuntimeStats[Units::RuntimeStatId::Health].Share(); });
  if (weakest != friends.end()) {
    UnitInstance target = *_kit.Find(*weakest);
    _kit.PlayLink(use.Config.CastEffectPath, *caster, target);
    _kit.PlayEffect(use.Config.TargetEffectPath, target.Position());
    _kit.Heal(*weakest, use[SkillStatId::Heal]);
  }
  co_await Delay(Recovery);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::HealSkill>;
