#pragma once
#include "units/registry/UnitsService.h"

namespace Features::AI {

using Units::StatId;
using Units::UnitId;

/// Somebody to fight.
struct EnemyDescriptor {
  Units::UnitId UnitId;
  Handle<Engine::Transform> Transform;
  float Radius = 0;  // of the body
};

// What the tasks of one tree know in common, in groups: each task takes those that it needs. The texts say what a task
// has decided last; nobody reads them but Describe.

/// The unit whose tree it is. It can be read as long as the tree is asked.
struct OwnerData {
  const Units::UnitInstance Unit;
  const Units::IUnitController& Controller;  // by which others hold it back

  float Stat(StatId id) const { return Unit.Stats[id].Value(); }
  /// Lets the legs follow what the agent does.
  void SetWalking(bool isWalking) const;
  /// Stands still until a task lets it go.
  void Halt() const;
  /// The space between its body and the enemy's.
  float GapTo(const EnemyDescriptor& enemy) const;
  /// Whether no wall and no hill stands between them.
  bool Sees(const EnemyDescriptor& enemy) const;
};

struct EnemyData {
  std::optional<EnemyDescriptor> Enemy;
  bool AttackInProgress = false;  // a basic attack
  bool IsHidden = false;          // within reach, but behind something
  float GivenUpUntil = 0;         // no way leads to it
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

  /// No wish to go or to look anywhere.
  void Clear(const char* pointType);
};

struct BattleData {
  float DefaultSightRadius = 0;
  float DefaultBattleSightRadius = 0;  // while its team fights
  float SightRadius = DefaultSightRadius;
};

struct RunAwayData {
  float RunAwayMaxEnemyDistance = 0;  // an enemy that is nearer is fled from; 0: none is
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
  float MaxMasterDistance = 4;  // how far it may be from its master, and fights for him
  bool MasterIsNear = false;
};

/// Something to look at, or none.
struct PointOfInterestData {
  Handle<Transform> PointOfInterest;
};

/// All of it. A mind fills in what its tasks read.
struct Blackboard {
  OwnerData Owner;
  EnemyData Enemy{};
  MovementData Movement{};
  BattleData Battle{};
  RunAwayData RunAway{};
  SkillData Skill{};
  MasterData Master{};
  PointOfInterestData Interest{};

  /// What the unit has in mind, for whoever looks for a fault.
  std::string Describe() const;
};

}  // namespace Features::AI
