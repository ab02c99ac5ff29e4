/*
 * Copies the living mercenaries as units, keeps the copies for the skill's duration, then fades
 * them out and despawns them. Use plays the cast and starts Haunt through use.Afterwards, without
 * awaiting it, so the cast ends after its short recovery while the ghosts stay. Haunt owns the
 * ghosts from start to end, and calls Summon for each one, which in turn calls Dress.
 */
#include "skills/active/SummonGhostsSkill.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/base/Random.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"
#include "units/looks/UnitAnimationController.h"

namespace Features::Player::Skills {

Task<> SummonGhostsSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.3f, Recovery = 0.3f;
  _kit.Animate(use, "cast2");
  _kit.PlaySoundAt(use.Config.CastSoundPath, use.CasterId);
  co_await Delay(WindUp);
  _kit.PlaySoundAt(use.Config.ImpactSoundPath, use.CasterId);
  use.Afterwards.Run(Haunt(use));
  co_await Delay(Recovery);
}

Task<> SummonGhostsSkill::Haunt(SkillUse use) {
  constexpr float FadeSeconds = 0.5f;
  std::vector<Ghost> ghosts;
  // The count is per mercenary: 2 with three living mercenaries makes six ghosts. A fraction
  // rounds up, as 1.5 still lets i = 1 through.
  for (int i = 0; float(i) < use[SkillStatId::SummonCount]; i++)
    for (const Party::Member& member : _party.Mercenaries())
      if (_kit.IsAlive(member.Id)) ghosts.push_back(Summon(use, *_kit.Find(member.Id)));
  co_await Delay(use[SkillStatId::Duration]);

  for (float time = 0; time < FadeSeconds;) {
    co_await NextFrame();
    time += Clock::Delta();
    // Halfway, at 0.25 s, the opacity is 1 - 0.25 / 0.5 = 0.5. The last frame can overshoot
    // FadeSeconds, hence the clamp.
    for (const Ghost& ghost : ghosts) ghost.Look.SetOpacity(Clamp01(1 - time / FadeSeconds));
  }
  // A dead ghost may already have been despawned by a corpse explosion.
  for (const Ghost& ghost : ghosts)
    if (_kit.Find(ghost.Id)) _unitsService.Despawn(ghost.Id);
}

SummonGhostsSkill::Ghost SummonGhostsSkill::Summon(const SkillUse& use, const UnitInstance& mercenary) {
  using Units::MultiplierStatModificator;
  const UnitId ghostId = Random::Guid();
  const Transform& place = mercenary.View.GetTransform();
  _unitsService.Spawn(ghostId, mercenary.Data.UnitType, place.Position(), ToEuler(place.Rotation()), "MeleeMercenary");
  UnitInstance ghost = _unitsService.GetUnitInstance(ghostId);
  Dress(ghost, mercenary.Id);
  for (StatId damage : {StatId::DamageMin, StatId::DamageMax, StatId::DamageRangeMin, StatId::DamageRangeMax})
    ghost.Stats.AddModificator(damage, std::make_shared<MultiplierStatModificator>(0));
  // The maximum has to change before health is set from it below, or the ghost would start with
  // the mercenary type's unscaled health.
  ghost.Stats.AddModificator(StatId::HealthMax,
                             std::make_shared<MultiplierStatModificator>(use[SkillStatId::HealthMultiplier]));
  Units::RuntimeStat& health = ghost.RuntimeStats[Units::RuntimeStatId::Health];
  health.Set(health.MaxValue());
  // The mist is held by the returned Ghost, so it lasts as long as Haunt keeps its list.
  return {ghostId, Views::GhostLook(ghost.View), _kit.HoldOn(ghost, "Prefabs/Effects/Ghost")};
}

/// A ghost wears what its mercenary wears.
void SummonGhostsSkill::Dress(const UnitInstance& ghost, const UnitId& mercenaryId) const {
  const auto& items = _mercenariesService.GetMercenaryInventory(mercenaryId).EquipmentController().Items();
  _unitLooksService.RefreshEquipmentVisual(ghost.View, ghost.Data, items);
  for (const auto& item : items) _unitLooksService.AddItemVisual(ghost.View, item);
  // The animator depends on the items worn. Without a match the ghost keeps the one it spawned
  // with.
  if (const AnimatorController* animator = Units::UnitAnimationController::GetAnimator(ghost.Data, items))
    ghost.View.AnimatorProxy().SetAnimatorController(animator);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::SummonGhostsSkill>;
