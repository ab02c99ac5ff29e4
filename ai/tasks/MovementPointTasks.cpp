/*
 * Chooses where a unit goes and which way it faces, and writes that into the MovementData that the
 * walking and turning tasks read later. The two enemy tasks clear the old order when they have
 * nothing to offer, and name the reason. The random and patrol tasks leave it untouched on such
 * ticks, so their last point stays in force. Delays drawn at random for each task keep units from
 * acting in step.
 */
#include "ai/tasks/MovementPointTasks.h"

#include "engine/base/Random.h"
#include "engine/navigation/Navigation.h"
#include "engine/tasks/Clock.h"

namespace Features::AI {

GetEnemyMovementPointTask::GetEnemyMovementPointTask(const OwnerData& owner, EnemyData& enemy, MovementData& movement)
    : _owner(owner), _enemy(enemy), _movement(movement), _reactionTime(Random::Range(0.1f, 0.5f)) {}

TaskResult GetEnemyMovementPointTask::Tick(float) {
  constexpr float Closer = 0.1f;  // stops this far inside its attack range
  if (!_enemy.HasEnemy()) {
    _movement.Clear("EnemyEmpty");
    // Moves forward on every tick without an enemy, so the reaction time counts from the last of
    // them. With a reaction time of 0.3, an enemy that appears just after 10.0 is approached from
    // 10.3 on.
    _lastTimeAlone = Clock::Time();
    return TaskResult::Failure;
  }
  if (Clock::Time() - _lastTimeAlone < _reactionTime) {
    _movement.Clear("EnemyThinking");
    return TaskResult::Running;
  }
  if (Clock::Time() < _enemy.GivenUpUntil) {
    _movement.Clear("EnemyOutOfReach");
    return TaskResult::Failure;
  }
  const EnemyDescriptor& enemy = *_enemy.Enemy;
  if (_enemy.IsHidden && _owner.Sees(enemy)) _enemy.IsHidden = false;
  // A hidden enemy gives a reach of 0, so the unit closes in until the bodies touch or it sees the
  // enemy. With an attack range of 2 and radii of 0.5 and 0.4, it stops at 1.9 + 0.9 = 2.8 between
  // centres, or at 0.9 if the enemy is hidden.
  float reach = _enemy.IsHidden ? 0 : std::max(_owner.Stat(StatId::AttackRange) - Closer, 0.0f);
  _movement.MovementTargetPoint = enemy.Transform->Position();
  _movement.Forward = Normalize(_movement.MovementTargetPoint - _owner.Unit.Position());
  _movement.SpeedModifierPercent = 0;
  _movement.StoppingDistance = reach + enemy.Radius + _owner.Unit.View.Body().Radius();
  _movement.MovementTargetPointType = "Enemy";
  return TaskResult::Success;
}

TaskResult GetEnemyRotationPointTask::Tick(float) {
  // Zero covers both having no enemy and standing exactly on it; either way there is no direction,
  // and the task fails.
  Vector3 forward = _enemy.HasEnemy() ? _enemy.Enemy->Transform->Position() - _owner.Unit.Position() : Vector3(0);
  _movement.Clear(IsZero(forward) ? "EnemyRotationEmpty" : "EnemyRotation");
  _movement.Forward = Normalize(forward);
  return IsZero(forward) ? TaskResult::Failure : TaskResult::Success;
}

GetRandomMovementPointTask::GetRandomMovementPointTask(const OwnerData& owner, MovementData& movement)
    : _owner(owner), _movement(movement), _updateRate(Random::Range(5.0f, 10.0f)) {}

TaskResult GetRandomMovementPointTask::Tick(float) {
  constexpr float Distance = 5;
  if (Clock::Time() >= _nextPointTime) {
    Vector2 step = Random::InsideUnitCircle() * Distance;
    auto point = Navigation::Nearest(_owner.Unit.Position() + Vector3(step.x, 0, step.y), Distance);
    // The next point time isn't moved yet, so a failed pick is tried again on the next tick
    // instead of after a full interval.
    if (!point) return TaskResult::Failure;
    _nextPointTime = Clock::Time() + _updateRate;
    _lastPoint = *point;
  }
  _movement.MovementTargetPoint = _lastPoint;
  _movement.SpeedModifierPercent = 0;
  _movement.StoppingDistance = 1;
  _movement.MovementTargetPointType = "Random";
  return TaskResult::Success;
}

TaskResult GetNextPatrolMovementPointTask::Tick(float) {
  constexpr float Near = 0.7f, LargestMiss = 0.5f;
  const NavAgent& agent = _owner.Unit.View.Agent();
  bool isAsNearAsItGets =  // something blocks the point
      _owner.Controller.MovementEnabled && !agent.IsPathPending() && agent.Velocity() == Vector3(0) &&
      agent.RemainingDistance() <= agent.StoppingDistance;
  // The first tick skips this check, because no point has been chosen yet. Later ticks return
  // Running without rewriting MovementData.
  if (_isOnItsWay && !isAsNearAsItGets && glm::distance(_owner.Unit.Position(), _points[_current]) > Near)
    return TaskResult::Running;
  _isOnItsWay = true;
  // Wraps around to the start: a route of three points is walked as 1, 2, 0, 1.
  _current = (_current + 1) % _points.size();
  _movement.MovementTargetPoint = Navigation::Nearest(_points[_current], LargestMiss).value_or(_points[_current]);
  _movement.SpeedModifierPercent = 0;
  _movement.StoppingDistance = 0.2f;
  _movement.MovementTargetPointType = "Patrol";
  return TaskResult::Success;
}

}  // namespace Features::AI
