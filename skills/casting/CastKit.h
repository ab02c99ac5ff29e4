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

/// A part of the field around a place. Who stands exactly at its edge is outside.
struct Area {
  Vector3 Center{0};
  float Radius = 0;

  /// The same with its edge.
  Area WithEdge() const { return {Center, std::nextafter(Radius, Teams::Everywhere)}; }
};

/// What casts are made of, so that a skill reads like its description.
///
/// Units may leave at any time. Whatever is done to one that has left does nothing, and lists of units are copies: ask
/// for each one again before its turn.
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
  /// Lets him take up a movement that goes on, or end it.
  void SetPose(const SkillUse& use, std::string_view pose, bool isOn) const;
  /// He does not walk until the lock goes.
  Units::ControlLock Root(const SkillUse& use) const;
  /// Lets him turn to a place from now on, however he walks. Zero: he looks where he walks again.
  void TurnTo(const SkillUse& use, Vector3 place) const;
  /// Whether his driver could let him walk now.
  bool CanWalk(const UnitInstance& unit) const;
  /// A change to a stat of any unit that ends with the object.
  Units::TemporaryModificator Raise(const UnitId& unitId, StatId stat, float amount) const;
  /// Where an effect leaves a hand. Who has none casts from his breast.
  static Vector3 Hand(const UnitInstance& unit, Units::AttachPoint hand);

  // Who is meant. Only living units count, and none whose figure is switched off.

  std::vector<UnitId> Enemies(TeamId team, const Area& area) const;
  std::vector<UnitId> Friends(TeamId team, const Area& area) const;
  /// Those of the enemies in whose direction a cone opens by so many degrees.
  std::vector<UnitId> EnemiesInCone(TeamId team, const Area& area, Vector3 direction, float angle) const;
  /// The enemies with less than so much space between their bodies and the unit's.
  std::vector<UnitId> EnemiesBeside(const UnitInstance& unit, float gap) const;
  /// The nearest enemy, or none. One of them may be left out.
  std::optional<UnitInstance> NearestEnemy(TeamId team, const Area& area, const UnitId& except = nullptr) const;
  /// The dead of all teams.
  std::vector<UnitId> Dead(const Area& area) const;
  bool AreFriends(const UnitId& unitId, const UnitId& other) const {
    return _teamsService.GetRelationType(unitId, other) == RelationType::Ally;
  }
  /// So many of these units, the nearest to a place first.
  std::vector<UnitId> Nearest(std::vector<UnitId> unitIds, Vector3 place, float count) const;

  /// Whom the caster is after, if that one is within reach, else the nearest enemy who is. None when nobody is, or when
  /// he is after nobody.
  std::optional<UnitInstance> TargetWithin(const SkillUse& use, float reach) const;
  /// The same, but beyond the reach he still means whom he is after.
  std::optional<UnitInstance> Target(const SkillUse& use, float reach) const;

  // What happens to them.

  /// Deals the damage of the skill, in the name of the skill if none is given.
  void Hurt(const SkillUse& use, const UnitId& targetId, Text name = nullptr) const;
  void Hurt(Wound wound) const { _attackController.DamageUnit(std::move(wound)); }
  void Heal(const UnitId& unitId, float health) const;
  /// Adds a buff with the caster as its source.
  template <class TBuff>
  void Befall(const SkillUse& use, const UnitId& targetId, float seconds) const {
    _buffsService.AddBuff<TBuff>(use.CasterId, targetId, seconds);
  }
  bool IsAlive(const UnitId& unitId) const;

  // What is heard and seen. No path: no sound.

  void PlaySound(const Text& path, Vector3 place) const;
  void PlaySoundAt(const Text& path, const UnitId& unitId) const;
  /// A sound that goes along with the unit.
  void PlaySoundOn(const Text& path, const UnitId& unitId) const;
  Sounds::LoopSoundHandle PlayLoopSound(const Text& path, Transform& parent) const;
  /// An effect that ends by itself. It may still be changed in this frame.
  EffectReferenceContainer& PlayEffect(const Text& path, Vector3 place, Quaternion rotation = NoRotation,
                                       Transform* parent = nullptr) const;
  /// Makes an effect on the ground as wide as an area. Its picture was made for one of so many metres.
  static void Fit(EffectReferenceContainer& effect, float radius, float madeFor);
  /// An effect of 10 m that ends by itself, stretched between two units.
  void PlayLink(const Text& path, const UnitInstance& from, const UnitInstance& to) const;
  /// An effect that is seen until its holder goes.
  template <class T = EffectReferenceContainer>
  HeldEffect<T> Hold(const Text& path, Vector3 place, Quaternion rotation = NoRotation,
                     Transform* parent = nullptr) const {
    return {_componentsPoolService, path, _componentsPoolService.Pop<T>(path, place, rotation, parent)};
  }
  /// The same on the body of a unit.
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

/// An active skill that is made of the kit.
class CastSkill : public IActiveSkillController {
protected:
  explicit CastSkill(const CastKit& kit) : _kit(kit) {}

  const CastKit& _kit;
};

}  // namespace Features::Player::Skills
