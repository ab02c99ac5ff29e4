/*
 * Brings fallen imps back to life after a rooted wind-up. FindFallen makes the choice and is
 * called twice, first to turn the caster and then in Raise. The units raised are thus those that
 * qualify after the wait, which may differ from those he turned to.
 */
#include "skills/active/RespawnSkill.h"

#include "core/container/Service.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills {

Task<> RespawnSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.8f, Recovery = 1;
  {
    // The lock ends with this block, so the caster is free to move during the recovery.
    Units::ControlLock rooted = _kit.Root(use);
    TurnToFallen(use);
    _kit.Animate(use, "spell");
    _kit.PlaySoundAt(use.Config.CastSoundPath, use.CasterId);
    co_await Delay(WindUp);
    Raise(use);
  }
  co_await Delay(Recovery);
}

void RespawnSkill::TurnToFallen(const SkillUse& use) const {
  auto caster = _kit.Caster(use);
  Vector3 way{0};
  // Adding the ways gives a common direction: (2, 0, 0) and (0, 0, 2) make (2, 0, 2), halfway
  // between. The caster needs no check here, as the list is empty without him.
  for (const UnitId& unitId : FindFallen(use)) way += _kit.Find(unitId)->Position() - caster->Position();
  if (caster) caster->View.GetTransform().SetForward(OnGround(way));
}

void RespawnSkill::Raise(const SkillUse& use) const {
  auto caster = _kit.Caster(use);
  if (!caster) return;
  _kit.PlayEffect(use.Config.CastEffectPath, _kit.Hand(*caster, Units::AttachPoint::HandRight));
  for (const UnitId& unitId : FindFallen(use)) {
    auto unit = _kit.Find(unitId);
    if (!unit) continue;
    Units::RuntimeStat& health = unit->RuntimeStats[Units::RuntimeStatId::Health];
    // Health is filled first, so the unit never counts as alive with the health it died with.
    health.Set(health.MaxValue());
    unit->RuntimeStats.Alive().Set(true);
    _kit.PlayEffect(use.Config.TargetEffectPath, unit->Position());
  }
}

std::vector<UnitId> RespawnSkill::FindFallen(const SkillUse& use) const {
  auto caster = _kit.Caster(use);
  if (!caster) return {};
  std::vector<UnitId> fallen = _kit.Dead({caster->Position(), use[SkillStatId::Radius]});
  // Filtering comes before the limit, so that other corpses nearby don't use up the places.
  std::erase_if(fallen, [&](const UnitId& unitId) {
    const Text& type = _kit.Find(unitId)->Data.UnitType;
    return (type != "Imp" && type != "ImpRange") || !_kit.AreFriends(use.CasterId, unitId);
  });
  return _kit.Nearest(std::move(fallen), caster->Position(), use[SkillStatId::Targets]);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::RespawnSkill>;
