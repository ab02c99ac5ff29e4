#pragma once
#include "units/registry/UnitsService.h"

namespace Features::AI {

using Units::StatId;
using Units::UnitId;

/// A unit's current target.
struct EnemyDescriptor {
  Units::UnitId UnitId;
  Handle<Engine::Transform> Transform;
  float Radius = 0;  // of the body
};

// The state shared by the tasks of one tree, in groups: each task takes those that it needs. The status strings record
// a task's last decision; only Describe reads them.

/// The unit that owns the tree. Valid for as long as the tree is ticked.
struct OwnerData {
  const Units::UnitInstance Unit;
  const Units::IUnitController& Controller;  // other systems disable its actions through this

  float Stat(StatId id) const { return Unit.Stats[id].Value(); }
  /// Turns the walking animation on or off.
  void SetWalking(bool isWalking) const;
  /// Stops the unit until a task moves it again.
  void Halt() const;
  /// The space between its body and the enemy's.
  float GapTo(const EnemyDescriptor& enemy) const;
  /// Line of sight: whether no wall or terrain is between them.
  bool Sees(const EnemyDescriptor& enemy) const;
};

struct EnemyData {
  std::optional<EnemyDescriptor> Enemy;
  bool AttackInProgress = false;  // a basic attack
  bool IsHidden = false;          // in range, but not in line of sight
  float GivenUpUntil = 0;         // an unreachable enemy isn't chased until this time
  const char* TargetAvailableForAttackInfo = "";

  bool HasEnemy() const { return Enemy && Enemy->Transform; }
};

struct MovementData {
  Vector3 Forward{0};              // where to look; zero: where it walks
  Vector3 MovementTargetPoint{0};  // zero: nowhere
  float StoppingDistance = 0.1f;   // from the point
  float SpeedModifierPercent = 0;  // a share that is added: 0.75 is three quarters faster
  const char* MovementTargetPointType = "";
  const char* MovementStatus = "";

  /// Clears the destination, the facing direction and the speed bonus.
  void Clear(const char* pointType);
};

struct BattleData {
  float DefaultSightRadius = 0;
  float DefaultBattleSightRadius = 0;  // while its team fights
  float SightRadius = DefaultSightRadius;
};

struct RunAwayData {
  float RunAwayMaxEnemyDistance = 0;  // flees from an enemy within this distance; 0: never
  float RunAwayDistance = 0;          // from the enemy
  float RunAwayCooldown = 0;          // seconds from one flight to the next; 0: it never flees
  bool IsRunningAway = false;
  float LastRunAwayEndTime = 0;  // 0 until the first time
  const char* RunAwayStatus = "";
};

struct SkillData {
  Text SkillId;  // none for a unit that casts nothing
  bool SkillInProgress = false;
};

/// Of a unit that follows another one.
struct MasterData {
  UnitId MasterUnitId;
  float MaxMasterDistance = 4;  // it fights only within this distance of its master
  bool MasterIsNear = false;
};

/// Something to look at, or none.
struct PointOfInterestData {
  Handle<Transform> PointOfInterest;
};

/// All the groups. A behaviour builder fills in what its tasks read.
struct Blackboard {
  OwnerData Owner;
  EnemyData Enemy{};
  MovementData Movement{};
  BattleData Battle{};
  RunAwayData RunAway{};
  SkillData Skill{};
  MasterData Master{};
  PointOfInterestData Interest{};

  /// The state as text, for debugging.
  std::string Describe() const;
};

}  // namespace Features::AI
