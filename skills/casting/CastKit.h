#pragma once
#include "skills/buffs/BuffsService.h"
#include "skills/casting/HeldEffect.h"
#include "skills/casting/ISkillController.h"
#include "units/combat/HealController.h"
#include "units/registry/ControlLock.h"
#include "units/registry/TemporaryModificator.h"
#include "units/sound/SoundService.h"
#include "units/teams/TeamsService.h"

namespace Features::Player::Skills {

using Teams::RelationType;
using Teams::TeamId;
using Units::StatId;
using Units::UnitInstance;

/// The space within a radius of a point. A unit exactly on the edge is outside.
struct Area {
  Vector3 Center{0};
  float Radius = 0;

  /// The same area, including its edge.
  Area WithEdge() const { return {Center, std::nextafter(Radius, Teams::Everywhere)}; }
};

/// The building blocks of active skills, so that a skill reads like its description.
///
/// Units may be despawned at any time. An action on a despawned unit does nothing. Unit lists are copies: look each
/// unit up again before using it.
class CastKit {
public:
  CastKit(const Units::UnitsService& unitsService, const Teams::TeamsService& teamsService,
          AttackController& attackController, HealController& healController, Buffs::BuffsService& buffsService,
          ComponentsPoolService& componentsPoolService, Sounds::SoundService& soundService)
      : _unitsService(unitsService),
        _teamsService(teamsService),
        _attackController(attackController),
        _healController(healController),
        _buffsService(buffsService),
        _componentsPoolService(componentsPoolService),
        _soundService(soundService) {}

  std::optional<UnitInstance> Find(const UnitId& unitId) const { return _unitsService.TryGetUnit(unitId); }
  std::optional<UnitInstance> Caster(const SkillUse& use) const { return Find(use.CasterId); }

  // What the caster does.

  void Animate(const SkillUse& use, std::string_view trigger) const;
  /// Starts or ends a looping animation, by a bool parameter of the animator.
  void SetPose(const SkillUse& use, std::string_view pose, bool isOn) const;
  /// Stops the caster from moving until the returned lock is destroyed.
  Units::ControlLock Root(const SkillUse& use) const;
  /// Keeps the caster facing a point, wherever he moves. Zero makes him face his direction of movement again.
  void TurnTo(const SkillUse& use, Vector3 place) const;
  /// Whether the unit's controller allows movement and its speed isn't zero.
  bool CanWalk(const UnitInstance& unit) const;
  /// Adds to a stat of any unit until the returned object is destroyed.
  Units::TemporaryModificator Raise(const UnitId& unitId, StatId stat, float amount) const;
  /// The position of a hand, or of the hit effect point for a unit without that hand.
  static Vector3 Hand(const UnitInstance& unit, Units::AttachPoint hand);

  // Target queries. They skip units whose view is inactive and, except for Dead, dead units.

  std::vector<UnitId> Enemies(TeamId team, const Area& area) const;
  std::vector<UnitId> Friends(TeamId team, const Area& area) const;
  /// The enemies inside a cone. `angle` is its full opening, in degrees.
  std::vector<UnitId> EnemiesInCone(TeamId team, const Area& area, Vector3 direction, float angle) const;
  /// The enemies whose bodies are less than `gap` away from the unit's body.
  std::vector<UnitId> EnemiesBeside(const UnitInstance& unit, float gap) const;
  /// The nearest enemy other than `except`, if any.
  std::optional<UnitInstance> NearestEnemy(TeamId team, const Area& area, const UnitId& except = nullptr) const;
  /// The dead of all teams.
  std::vector<UnitId> Dead(const Area& area) const;
  bool AreFriends(const UnitId& unitId, const UnitId& other) const {
    return _teamsService.GetRelationType(unitId, other) == RelationType::Ally;
  }
  /// The `count` units nearest to `place`, nearest first.
  std::vector<UnitId> Nearest(std::vector<UnitId> unitIds, Vector3 place, float count) const;

  /// The caster's target if it is within reach, otherwise the nearest enemy within reach. Empty when there is none, or
  /// when he has no target.
  std::optional<UnitInstance> TargetWithin(const SkillUse& use, float reach) const;
  /// Like TargetWithin, but falls back to the caster's target when no enemy is within reach.
  std::optional<UnitInstance> Target(const SkillUse& use, float reach) const;

  // Damage, healing and buffs.

  /// Deals the skill's damage. `name` is reported as its skill id, and defaults to the skill's own.
  void Hurt(const SkillUse& use, const UnitId& targetId, Text name = nullptr) const;
  void Hurt(Wound wound) const { _attackController.DamageUnit(std::move(wound)); }
  void Heal(const UnitId& unitId, float health) const;
  /// Adds a buff with the caster as its source.
  template <class TBuff>
  void Befall(const SkillUse& use, const UnitId& targetId, float seconds) const {
    _buffsService.AddBuff<TBuff>(use.CasterId, targetId, seconds);
  }
  bool IsAlive(const UnitId& unitId) const;

  // Sounds and visual effects. An empty sound path plays nothing.

  void PlaySound(const Text& path, Vector3 place) const;
  void PlaySoundAt(const Text& path, const UnitId& unitId) const;
  /// A sound that follows the unit.
  void PlaySoundOn(const Text& path, const UnitId& unitId) const;
  Sounds::LoopSoundHandle PlayLoopSound(const Text& path, Transform& parent) const;
  /// A one-shot effect. The caller may still adjust it in this frame.
  EffectReferenceContainer& PlayEffect(const Text& path, Vector3 place, Quaternion rotation = NoRotation,
                                       Transform* parent = nullptr) const;
  /// Scales a ground effect to `radius`. `madeFor` is its radius at scale 1, in metres.
  static void Fit(EffectReferenceContainer& effect, float radius, float madeFor);
  /// Stretches a one-shot effect, 10 m long at scale 1, between two units.
  void PlayLink(const Text& path, const UnitInstance& from, const UnitInstance& to) const;
  /// An effect that plays until the returned holder is destroyed.
  template <class T = EffectReferenceContainer>
  HeldEffect<T> Hold(const Text& path, Vector3 place, Quaternion rotation = NoRotation,
                     Transform* parent = nullptr) const {
    return {_componentsPoolService, path, _componentsPoolService.Pop<T>(path, place, rotation, parent)};
  }
  /// Like Hold, attached to a unit's body.
  HeldEffect<EffectReferenceContainer> HoldOn(const UnitInstance& unit, const Text& path,
                                              Quaternion rotation = NoRotation) const {
    Transform& body = unit.View.HitEffectAttachPoint();
    return Hold(path, body.Position(), rotation, &body);
  }

private:
  std::vector<UnitId> Living(RelationType relation, TeamId team, const Area& area) const;

  const Units::UnitsService& _unitsService;
  const Teams::TeamsService& _teamsService;
  AttackController& _attackController;
  HealController& _healController;
  Buffs::BuffsService& _buffsService;
  ComponentsPoolService& _componentsPoolService;
  Sounds::SoundService& _soundService;
};

/// Base class of active skills that use the CastKit.
class CastSkill : public IActiveSkillController {
protected:
  explicit CastSkill(const CastKit& kit) : _kit(kit) {}

  const CastKit& _kit;
};

}  // namespace Features::Player::Skills
