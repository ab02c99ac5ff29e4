/*
 * Gives skills their common steps: driving the caster, choosing targets, and causing damage,
 * healing, sounds and effects. It keeps only references to services, so a call works on the units
 * as they are at that moment. Changes that must end, such as a lock or a stat bonus, are returned
 * as objects that undo themselves when destroyed, so the skill must hold them for as long as they
 * should last.
 */
#include "skills/casting/CastKit.h"

#include "core/container/Service.h"

namespace Features::Player::Skills {

namespace {

// Strictly less, so with a radius of 5 a unit exactly 5 away is outside. Area::WithEdge raises the
// radius to the next float to let it in.
bool Holds(const Area& area, const UnitInstance& unit) {
  return glm::distance(unit.Position(), area.Center) < area.Radius;
}

}  // namespace

void CastKit::Animate(const SkillUse& use, std::string_view trigger) const {
  if (auto caster = Caster(use)) caster->View.AnimatorProxy().SetTrigger(trigger);
}

void CastKit::SetPose(const SkillUse& use, std::string_view pose, bool isOn) const {
  auto caster = Caster(use);
  if (!caster) return;
  AnimatorProxy& animator = caster->View.AnimatorProxy();
  animator.SetBool(animator.GetPropertyId(pose), isOn);
}

Units::ControlLock CastKit::Root(const SkillUse& use) const {
  return Units::ControlLock(_unitsService, use.CasterId, {&Units::IUnitController::MovementEnabled});
}

void CastKit::TurnTo(const SkillUse& use, Vector3 place) const {
  if (Caster(use)) _unitsService.GetUnitController(use.CasterId).TargetRotationPosition = place;
}

// A stunned unit can't walk, because StunBuff's lock covers this flag. Freezing alone doesn't stop
// a unit, as 30% of its speed is left.
bool CastKit::CanWalk(const UnitInstance& unit) const {
  return _unitsService.GetUnitController(unit.Id).MovementEnabled && !IsNothing(unit.Stats[StatId::MoveSpeed].Value());
}

Units::TemporaryModificator CastKit::Raise(const UnitId& unitId, StatId stat, float amount) const {
  return Units::TemporaryModificator(_unitsService, unitId, stat, Units::ModificationType::Absolute, amount);
}

Vector3 CastKit::Hand(const UnitInstance& unit, Units::AttachPoint hand) {
  Transform* place = unit.View.FindAttachPoint(hand);
  return (place ? *place : unit.View.HitEffectAttachPoint()).Position();
}

std::vector<UnitId> CastKit::Living(RelationType relation, TeamId team, const Area& area) const {
  std::vector<UnitId> found;
  for (const UnitId& unitId : _unitsService.Units()) {
    UnitInstance unit = _unitsService.GetUnitInstance(unitId);
    if (unit.IsAlive() && unit.View.IsActive() && Holds(area, unit) &&
        _teamsService.GetRelationType(team, unit.Data.TeamId) == relation)
      found.push_back(unitId);
  }
  return found;
}

std::vector<UnitId> CastKit::Enemies(TeamId team, const Area& area) const {
  return Living(RelationType::Enemy, team, area);
}

std::vector<UnitId> CastKit::Friends(TeamId team, const Area& area) const {
  return Living(RelationType::Ally, team, area);
}

std::vector<UnitId> CastKit::EnemiesInCone(TeamId team, const Area& area, Vector3 direction, float angle) const {
  std::vector<UnitId> enemies = Enemies(team, area);
  std::erase_if(enemies, [&](const UnitId& enemyId) {
    // Half the opening lies on each side: with 90 degrees, an enemy up to and including 45 degrees
    // off the direction stays.
    return Angle(direction, Find(enemyId)->Position() - area.Center) > angle / 2;
  });
  return enemies;
}

std::vector<UnitId> CastKit::EnemiesBeside(const UnitInstance& unit, float gap) const {
  // Starts from enemies at any distance, because the gap is measured between bodies, while an Area
  // measures from positions.
  std::vector<UnitId> enemies = Enemies(unit.Data.TeamId, {unit.Position(), Teams::Everywhere});
  std::erase_if(enemies, [&](const UnitId& enemyId) { return Find(enemyId)->View.GapTo(unit.View) >= gap; });
  return enemies;
}

std::optional<UnitInstance> CastKit::NearestEnemy(TeamId team, const Area& area, const UnitId& except) const {
  const UnitId* nearest = nullptr;
  // Shrinks to the distance of each closer enemy found, so one comparison covers both the area's
  // edge and the best so far. Of two enemies at the same distance, the first one stays.
  float distance = area.Radius;
  for (const UnitId& unitId : _unitsService.Units()) {
    UnitInstance unit = _unitsService.GetUnitInstance(unitId);
    float away = glm::distance(unit.Position(), area.Center);
    if (away >= distance || unitId == except || !unit.IsAlive() || !unit.View.IsActive() ||
        _teamsService.GetRelationType(team, unit.Data.TeamId) != RelationType::Enemy)
      continue;
    nearest = &unitId;
    distance = away;
  }
  return nearest ? Find(*nearest) : std::nullopt;
}

std::vector<UnitId> CastKit::Dead(const Area& area) const {
  std::vector<UnitId> found;
  for (const UnitId& unitId : _unitsService.Units()) {
    UnitInstance unit = _unitsService.GetUnitInstance(unitId);
    if (!unit.IsAlive() && unit.View.IsActive() && Holds(area, unit)) found.push_back(unitId);
  }
  return found;
}

std::vector<UnitId> CastKit::Nearest(std::vector<UnitId> unitIds, Vector3 place, float count) const {
  // The ids must belong to units that can still be found, as the lookup isn't checked. Equal
  // distances keep their order in the list.
  std::ranges::stable_sort(unitIds, {}, [&](const UnitId& id) { return glm::distance(Find(id)->Position(), place); });
  // A count of 2.6 gives three units, a negative one gives none, and one above the list's size
  // gives them all.
  unitIds.resize(std::min(unitIds.size(), size_t(std::max(Round(count), 0))));
  return unitIds;
}

std::optional<UnitInstance> CastKit::TargetWithin(const SkillUse& use, float reach) const {
  auto caster = Caster(use);
  if (!caster) return {};
  auto target = Find(_unitsService.GetUnitController(use.CasterId).PotentialAttackTargetId());
  // No target gives an empty result, even with enemies nearby. With a reach of 5, a target at
  // exactly 5 is kept, and one at 7 gives way to the nearest enemy closer than 5.
  if (!target || glm::distance(target->Position(), caster->Position()) <= reach) return target;
  // The hero targets the best enemy at any distance, and would otherwise cast past the ones in front of him.
  return NearestEnemy(caster->Data.TeamId, {caster->Position(), reach});
}

std::optional<UnitInstance> CastKit::Target(const SkillUse& use, float reach) const {
  auto target = TargetWithin(use, reach);
  // With a reach of 5, a target at 12 and no enemy within 5, TargetWithin is empty and the target
  // at 12 is returned. The caster is checked because his controller is needed below.
  if (target || !Caster(use)) return target;
  return Find(_unitsService.GetUnitController(use.CasterId).PotentialAttackTargetId());
}

void CastKit::Hurt(const SkillUse& use, const UnitId& targetId, Text name) const {
  Hurt({.Attacker = use.CasterId,
        .Target = targetId,
        .Damage = use[SkillStatId::Damage],
        .Skill = name.IsNone() ? use.Config.SkillId : std::move(name),
        .Type = use.Config.DamageType});
}

void CastKit::Heal(const UnitId& unitId, float health) const {
  if (Find(unitId)) _healController.HealUnit({.Unit = unitId, .Amount = health});
}

bool CastKit::IsAlive(const UnitId& unitId) const {
  auto unit = Find(unitId);
  return unit && unit->IsAlive();
}

void CastKit::PlaySound(const Text& path, Vector3 place) const {
  if (!path.IsNoneOrEmpty()) _soundService.PlaySound(path, place);
}

void CastKit::PlaySoundAt(const Text& path, const UnitId& unitId) const {
  if (auto unit = Find(unitId)) PlaySound(path, unit->Position());
}

void CastKit::PlaySoundOn(const Text& path, const UnitId& unitId) const {
  auto unit = Find(unitId);
  if (unit && !path.IsNoneOrEmpty()) _soundService.PlaySound(path, unit->View.GetTransform());
}

Sounds::LoopSoundHandle CastKit::PlayLoopSound(const Text& path, Transform& parent) const {
  return path.IsNoneOrEmpty() ? Sounds::LoopSoundHandle() : _soundService.PlayLoopSound(path, parent);
}

EffectReferenceContainer& CastKit::PlayEffect(const Text& path, Vector3 place, Quaternion rotation,
                                              Transform* parent) const {
  auto& effect = _componentsPoolService.Pop<EffectReferenceContainer>(path, place, rotation, parent);
  PlayAndPushEffect(_componentsPoolService, path, effect);
  return effect;
}

void CastKit::Fit(EffectReferenceContainer& effect, float radius, float madeFor) {
  // For an effect made for 4 m, a radius of 6 gives a scale of 1.5 sideways and 1 upwards, and a
  // radius of 2 gives 0.5 in all directions. The divisor must not be zero.
  float scale = radius / madeFor;
  // Never scaled up vertically: its rings would sink into the ground.
  effect.GetTransform().SetLocalScale({scale, std::min(scale, 1.0f), scale});
}

void CastKit::PlayLink(const Text& path, const UnitInstance& from, const UnitInstance& to) const {
  constexpr float Height = 1.2f, Length = 10;
  Vector3 way = to.Position() - from.Position();
  // Two units in the same place leave no direction to turn the effect to.
  if (IsZero(way)) return;
  Transform& link = PlayEffect(path, from.Position() + Up * Height, LookRotation(way)).GetTransform();
  // Only the forward axis is stretched: units 25 m apart give a scale of 2.5.
  link.SetLocalScale({1, 1, glm::length(way) / Length});
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::CastKit>;
