/*
 * Uses up the corpses near the caster as bombs. Two distances are at work: Radius selects corpses
 * around the caster, Range is the reach of each blast. An enemy near several corpses is hurt by
 * each of them in turn.
 */
#include "skills/active/CorpseExplosionSkill.h"

#include "core/container/Service.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills {

Task<> CorpseExplosionSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.3f, Recovery = 0.5f;
  Units::ControlLock rooted = _kit.Root(use);
  _kit.Animate(use, "cast3");
  _kit.PlaySoundAt(use.Config.CastSoundPath, use.CasterId);
  co_await Delay(WindUp);
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  TeamId team = caster->Data.TeamId;
  for (const UnitId& corpseId : _kit.Dead({caster->Position(), use[SkillStatId::Radius]}))
    // The scene can't go on without the hero.
    if (corpseId != _heroUnitSelectionService.SelectedHeroId()) Burst(use, team, corpseId);
  co_await Delay(Recovery);
}

void CorpseExplosionSkill::Burst(const SkillUse& use, TeamId team, const UnitId& corpseId) {
  // Looked up by id again, because an earlier burst in the same cast may have changed which units
  // exist.
  auto corpse = _kit.Find(corpseId);
  if (!corpse) return;
  Vector3 place = corpse->Position();
  _kit.PlayEffect(use.Config.CastEffectPath, place);
  for (const UnitId& enemyId : _kit.Enemies(team, {place, use[SkillStatId::Range]})) {
    _kit.Hurt(use, enemyId);
    _kit.PlaySoundAt(use.Config.ImpactSoundPath, enemyId);
  }
  // Checked once more, since the hurting above may have led to the corpse's removal.
  if (_kit.Find(corpseId)) _unitsService.Despawn(corpseId);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::CorpseExplosionSkill>;
