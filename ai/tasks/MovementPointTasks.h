#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"

namespace Features::AI {

// Tasks that choose where to go and where to look. The tasks in MovementTasks.h carry that out.

/// Approaches the enemy to within attack range. A unit that had no enemy first waits for its reaction time.
class GetEnemyMovementPointTask : public Task {
public:
  GetEnemyMovementPointTask(const OwnerData& owner, EnemyData& enemy, MovementData& movement);
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  EnemyData& _enemy;
  MovementData& _movement;
  const float _reactionTime;
  float _lastTimeAlone = 0;
};

/// Turns to the enemy without going anywhere.
class GetEnemyRotationPointTask : public Task {
public:
  GetEnemyRotationPointTask(const OwnerData& owner, const EnemyData& enemy, MovementData& movement)
      : _owner(owner), _enemy(enemy), _movement(movement) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  const EnemyData& _enemy;
  MovementData& _movement;
};

/// Wanders: a few steps, a rest, and again.
class GetRandomMovementPointTask : public Task {
public:
  GetRandomMovementPointTask(const OwnerData& owner, MovementData& movement);
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  MovementData& _movement;
  const float _updateRate;
  float _nextPointTime = 0;
  Vector3 _lastPoint{0};
};

/// Patrols a route, which must not be empty, starting with its second point.
class GetNextPatrolMovementPointTask : public Task {
public:
  GetNextPatrolMovementPointTask(const OwnerData& owner, MovementData& movement, std::vector<Vector3> points)
      : _owner(owner), _movement(movement), _points(std::move(points)) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  MovementData& _movement;
  const std::vector<Vector3> _points;
  size_t _current = 0;
  bool _isOnItsWay = false;
};

}  // namespace Features::AI
