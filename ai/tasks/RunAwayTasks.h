#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"
#include "engine/navigation/NavMesh.h"
#include "skills/buffs/BuffsService.h"

namespace Features::AI {

using Player::Skills::Buffs::BuffsService;

/// Succeeds when the enemy is too near and the unit may flee: it isn't taunted, and its flee cooldown is over.
class IsNeedToRunAwayTask : public Task {
public:
  IsNeedToRunAwayTask(const OwnerData& owner, const EnemyData& enemy, const RunAwayData& runAway,
                      const BuffsService& buffsService)
      : _owner(owner), _enemy(enemy), _runAway(runAway), _buffsService(buffsService) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  const EnemyData& _enemy;
  const RunAwayData& _runAway;
  const BuffsService& _buffsService;
};

/// Starts fleeing: straight away from the enemy, or along a wall that is in the way. Returns Failure for a cornered
/// unit, which then fights until it may flee again.
class StartRunAwayTask : public Task {
public:
  StartRunAwayTask(const OwnerData& owner, const EnemyData& enemy, MovementData& movement, RunAwayData& runAway)
      : _owner(owner), _enemy(enemy), _movement(movement), _runAway(runAway) {}
  TaskResult Tick(float deltaTime) override;

private:
  /// Also stores the path to that place in _path.
  std::optional<Vector3> FindPlace();
  /// Picks the direction along the wall in which the unit gets farther.
  Vector3 FindPlaceAlong(const NavTrace& edge) const;

  const OwnerData& _owner;
  const EnemyData& _enemy;
  MovementData& _movement;
  RunAwayData& _runAway;
  NavPath _path;
};

/// Succeeds while the unit is fleeing: until it arrives or the estimated travel time is up.
class RunAwayTask : public Task {
public:
  RunAwayTask(const OwnerData& owner, const MovementData& movement, RunAwayData& runAway)
      : _owner(owner), _movement(movement), _runAway(runAway) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  const MovementData& _movement;
  RunAwayData& _runAway;
};

}  // namespace Features::AI
