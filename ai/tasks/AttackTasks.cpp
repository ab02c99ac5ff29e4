/*
 * Checks whether a unit can hit its enemy, and starts or cancels the attack. AttackInProgress in
 * the shared EnemyData ties the tasks together: the attack coroutine holds it true while it runs,
 * and the range check and the start look at it before anything else.
 */
#include "ai/tasks/AttackTasks.h"

#include "engine/base/AtEnd.h"
#include "engine/tasks/Clock.h"

namespace Features::AI {

TaskResult IsTargetAvailableForAttackTask::Tick(float) {
  if (_enemy.AttackInProgress) return Answer("AttackInProgress", TaskResult::Success);
  if (!_enemy.HasEnemy()) return Answer("EnemyIsNull", TaskResult::Failure);
  // A gap equal to the range still counts as in range. Out of range, the sight test is skipped and
  // IsHidden keeps its last value.
  if (_owner.Stat(StatId::AttackRange) < _owner.GapTo(*_enemy.Enemy)) {
    GiveUpWithoutWay();
    return Answer("NotInRange", TaskResult::Failure);
  }
  _enemy.IsHidden = !_owner.Sees(*_enemy.Enemy);
  if (!_enemy.IsHidden) return Answer("Available", TaskResult::Success);
  GiveUpWithoutWay();
  return Answer("RaycastFailed", TaskResult::Failure);
}

/// A unit that has stopped at the end of a partial path and still can't attack stops chasing for a while.
void IsTargetAvailableForAttackTask::GiveUpWithoutWay() {
  constexpr float Pause = 2;
  const NavAgent& agent = _owner.Unit.View.Agent();
  if (agent.PathStatus() == PathStatus::Partial && !agent.IsPathPending() && agent.Velocity() == Vector3(0))
    _enemy.GivenUpUntil = Clock::Time() + Pause;
}

TaskResult IsTargetAvailableForAttackTask::Answer(const char* info, TaskResult result) {
  _enemy.TargetAvailableForAttackInfo = info;
  return result;
}

TaskResult StartAttackTask::Tick(float) {
  if (_enemy.AttackInProgress) return TaskResult::Running;
  if (!_owner.Controller.AttackEnabled) return TaskResult::Failure;
  _tasks.Run(Attack(_enemy.Enemy ? _enemy.Enemy->UnitId : UnitId()));
  // Success means that the attack has been started; later ticks answer Running until it ends.
  return TaskResult::Success;
}

Engine::Task<> StartAttackTask::Attack(UnitId targetId) {
  _enemy.AttackInProgress = true;
  // Clears the flag however the coroutine ends, also by an exception; if it stayed set, Tick would
  // answer Running forever.
  AtEnd end([this] { _enemy.AttackInProgress = false; });
  Engine::Task<> attack = _attackController.Attack(_owner.Unit.Id, targetId);
  co_await attack;
}

TaskResult CancelAttackTask::Tick(float) {
  _attackController.CancelAttack(_owner.Unit.Id);
  return TaskResult::Success;
}

}  // namespace Features::AI
