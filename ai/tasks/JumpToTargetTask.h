#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"
#include "core/pool/ComponentsPoolService.h"
#include "units/combat/AttackController.h"

namespace Features::AI {

/// Crouches, leaps to where the enemy stood at the start, and bites him if he is still there. Starts only when the
/// enemy is between `minDistance` and `maxDistance` away.
class JumpToTargetTask : public Task {
public:
  JumpToTargetTask(const OwnerData& owner, const EnemyData& enemy, MovementData& movement,
                   const Units::UnitsService& unitsService, float minDistance, float maxDistance,
                   Player::AttackController& attackController, ComponentsPoolService& componentsPoolService);
  TaskResult Tick(float deltaTime) override;

private:
  enum class Phase { None, Crouch, Flight, Landed };

  bool TryStart();
  void Fly(float share);
  void Bite();
  TaskResult End(TaskResult result);

  const OwnerData& _owner;
  const EnemyData& _enemy;
  MovementData& _movement;
  const Units::UnitsService& _unitsService;
  const float _minDistance, _maxDistance;
  Player::AttackController& _attackController;
  ComponentsPoolService& _componentsPoolService;
  Phase _phase = Phase::None;
  Vector3 _startPoint{0}, _targetPoint{0};
  float _startTime = 0;
  uint64_t _lastTick = 0;  // a frame number
  UnitId _targetId;
};

}  // namespace Features::AI
