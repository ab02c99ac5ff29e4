/*
 * After a rooted wind-up, picks a limited number of friends near the caster, draws links and
 * effects along them and then heals them.
 */
#include "skills/active/HealWaveSkill.h"

#include "core/container/Service.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills {

Task<> HealWaveSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.3f, Recovery = 0.3f;
  Units::ControlLock rooted = _kit.Root(use);
  _kit.Animate(use, "cast2");
  _kit.PlaySoundAt(use.Config.CastSoundPath, use.CasterId);
  co_await Delay(WindUp);
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  Area area{caster->Position(), use[SkillStatId::Radius]};
  std::vector<UnitId> chain =
      _kit.Nearest(_kit.Friends(caster->Data.TeamId, area), area.Center, use[SkillStatId::Targets]);
  auto shine = [&](const UnitInstance& unit) { _kit.PlayEffect(use.Config.TargetEffectPath, unit.Position()); };
  // A single unit forms no pair for the loop below, so it gets its effect here.
  if (chain.size() == 1) shine(*_kit.Find(chain[0]));
  // Three units give the links 0-1 and 1-2. Starting at 1 also lets an empty chain pass without an
  // access.
  for (size_t i = 1; i < chain.size(); i++) {  // units inside the chain get the effect twice
    UnitInstance from = *_kit.Find(chain[i - 1]), to = *_kit.Find(chain[i]);
    _kit.PlayLink(use.Config.CastEffectPath, from, to);
    shine(from);
    shine(to);
  }
  // Healing has its own loop so that each entry is healed once, however often it shines.
  for (const UnitId& unitId : chain) _kit.Heal(unitId, use[SkillStatId::Heal]);
  co_await Delay(Recovery);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::HealWaveSkill>;
