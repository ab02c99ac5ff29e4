#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"
#include "units/combat/AttackController.h"

namespace Features::AI {

using Player::AttackController;

/// Succeeds while the enemy is in range and in line of sight, or while an attack is in progress.
class IsTargetAvailableForAttackTask : public Task {
public:
  IsTargetAvailableForAttackTask(const OwnerData& owner, EnemyData& enemy) : _owner(owner), _enemy(enemy) {}
  TaskResult Tick(float deltaTime) override;

private:
  TaskResult Answer(const char* info, TaskResult result);
  void GiveUpWithoutWay();

  const OwnerData& _owner;
  EnemyData& _enemy;
};

/// Starts an attack on the enemy, or on the air when there is none. Returns Failure when attacking is disabled.
class StartAttackTask : public Task {
public:
  StartAttackTask(const OwnerData& owner, EnemyData& enemy, AttackController& attackController)
      : _owner(owner), _enemy(enemy), _attackController(attackController) {}
  TaskResult Tick(float deltaTime) override;

private:
  Engine::Task<> Attack(UnitId targetId);

  const OwnerData& _owner;
  EnemyData& _enemy;
  AttackController& _attackController;
  Tasks _tasks;
};

/// Returns Running while an attack is in progress, otherwise Failure.
class AttackTask : public Task {
public:
  explicit AttackTask(const EnemyData& enemy) : _enemy(enemy) {}
  TaskResult Tick(float) override { return _enemy.AttackInProgress ? TaskResult::Running : TaskResult::Failure; }

private:
  const EnemyData& _enemy;
};

/// Succeeds while an attack is in progress.
class IsAttackInProgress : public Task {
public:
  explicit IsAttackInProgress(const EnemyData& enemy) : _enemy(enemy) {}
  TaskResult Tick(float) override { return _enemy.AttackInProgress ? TaskResult::Success : TaskResult::Failure; }

private:
  const EnemyData& _enemy;
};

/// Cancels the attack in progress.
class CancelAttackTask : public Task {
public:
  CancelAttackTask(const OwnerData& owner, AttackController& attackController)
      : _owner(owner), _attackController(attackController) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  AttackController& _attackController;
};

}  // namespace Features::AI
