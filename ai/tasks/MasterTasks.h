#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"
#include "engine/navigation/NavMesh.h"
#include "units/combat/TeamsBattlesService.h"
#include "units/hero/Party.h"

namespace Features::AI {

using Teams::TeamsBattlesService;

// Tasks for a unit that follows a master. Each returns Failure while the master isn't spawned.

/// Sets the destination to the follower's slot in the formation around its master. A follower without a slot just keeps
/// near him.
class GetMasterMovementPoint : public Task {
public:
  GetMasterMovementPoint(const OwnerData& owner, MovementData& movement, const MasterData& master,
                         const Units::UnitsService& unitsService, const Player::Party& party)
      : _owner(owner), _movement(movement), _master(master), _unitsService(unitsService), _party(party) {}
  TaskResult Tick(float deltaTime) override;

private:
  /// The navigation mesh point nearest to `wanted` that is on the master's side of any wall.
  Vector3 FindPlace(Vector3 master, Vector3 wanted);

  const OwnerData& _owner;
  MovementData& _movement;
  const MasterData& _master;
  const Units::UnitsService& _unitsService;
  const Player::Party& _party;
  NavPath _path;
};

class IsMasterNearTask : public Task {
public:
  IsMasterNearTask(const OwnerData& owner, MasterData& master, const Units::UnitsService& unitsService)
      : _owner(owner), _master(master), _unitsService(unitsService) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  MasterData& _master;
  const Units::UnitsService& _unitsService;
};

class IsEnemyNearMasterTask : public Task {
public:
  IsEnemyNearMasterTask(const EnemyData& enemy, const MasterData& master, const Units::UnitsService& unitsService)
      : _enemy(enemy), _master(master), _unitsService(unitsService) {}
  TaskResult Tick(float deltaTime) override;

private:
  const EnemyData& _enemy;
  const MasterData& _master;
  const Units::UnitsService& _unitsService;
};

/// Lets a follower go farther from its master once their team has fought, and farther still while he stands.
class AdjustMaxMasterDistanceTask : public Task {
public:
  AdjustMaxMasterDistanceTask(const OwnerData& owner, MasterData& master, const Units::UnitsService& unitsService,
                              const TeamsBattlesService& teamsBattlesService)
      : _owner(owner), _master(master), _unitsService(unitsService), _teamsBattlesService(teamsBattlesService) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  MasterData& _master;
  const Units::UnitsService& _unitsService;
  const TeamsBattlesService& _teamsBattlesService;
  Vector3 _masterPosition{0};  // in the last frame
};

}  // namespace Features::AI
