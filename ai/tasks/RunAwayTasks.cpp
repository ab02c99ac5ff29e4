/*
 * Decides whether a unit flees, picks the place and follows the flight to its end. The three tasks
 * share RunAwayData, above all LastRunAwayEndTime: the start sets it to the expected arrival, the
 * flight pulls it back on an early arrival, and the check counts the cooldown from it.
 */
#include "ai/tasks/RunAwayTasks.h"

#include "engine/navigation/Navigation.h"
#include "engine/tasks/Clock.h"
#include "skills/buffs/AggroBuff.h"

namespace Features::AI {

TaskResult IsNeedToRunAwayTask::Tick(float) {
  // A cooldown of 0 turns fleeing off, and an end time of 0 means that the unit hasn't fled yet. A
  // flight that ended at 20 with a cooldown of 8 allows the next at 28.
  bool isReady =
      _runAway.RunAwayCooldown > 0 &&
      (_runAway.LastRunAwayEndTime == 0 || Clock::Time() - _runAway.LastRunAwayEndTime >= _runAway.RunAwayCooldown);
  bool mustFlee =
      isReady && _enemy.HasEnemy() && _runAway.RunAwayMaxEnemyDistance > 0 &&
      glm::distance(_enemy.Enemy->Transform->Position(), _owner.Unit.Position()) <= _runAway.RunAwayMaxEnemyDistance &&
      !_buffsService.HasBuff<Player::Skills::Buffs::AggroBuff>(_owner.Unit.Id);
  return mustFlee ? TaskResult::Success : TaskResult::Failure;
}

TaskResult StartRunAwayTask::Tick(float) {
  // Set before the search, so that a failed attempt starts the cooldown too. Otherwise a cornered
  // unit would try again on each tick.
  _runAway.LastRunAwayEndTime = Clock::Time();
  constexpr float ShortestFlight = 1;  // metres; a cornered unit keeps fighting
  std::optional<Vector3> place = FindPlace();
  if (!place || glm::distance(*place, _owner.Unit.Position()) < ShortestFlight) {
    _runAway.RunAwayStatus = "Pos sample failed (Raycast)";
    return TaskResult::Failure;
  }
  if (_path.Status == PathStatus::Invalid) {
    _runAway.RunAwayStatus = "Path calc failed";
    return TaskResult::Failure;
  }
  _movement.Clear("RunAway");
  _movement.MovementTargetPoint = *place;
  _movement.StoppingDistance = 0.1f;
  float speed = _owner.Unit.View.Agent().Speed;
  if (speed <= 0) speed = _owner.Stat(StatId::MoveSpeed);
  // Starting at 20 with a path of 12 and a speed of 4, the flight is expected to end at 23.
  _runAway.LastRunAwayEndTime += _path.Length() / speed;
  _runAway.IsRunningAway = true;
  _runAway.RunAwayStatus = "Start run away";
  return TaskResult::Success;
}

std::optional<Vector3> StartRunAwayTask::FindPlace() {
  constexpr float LargestMiss = 1;
  constexpr float LongestDetour = 1.5f;  // times the distance; a longer one leads past the enemy into the next room
  Vector3 owner = _owner.Unit.Position(), enemy = _enemy.Enemy->Transform->Position();
  // Measured from the enemy, not from the unit: with a distance of 10 and the enemy 3 away, the
  // unit runs 7.
  Vector3 wanted = enemy + Normalize(owner - enemy) * _runAway.RunAwayDistance;
  if (auto place = Navigation::Nearest(wanted, LargestMiss)) {
    Navigation::FindPath(owner, *place, _path);
    if (_path.Length() <= LongestDetour * _runAway.RunAwayDistance) return place;
  }
  // Nothing was usable straight ahead. If no edge blocks the way either, there is no wall to
  // follow and the search gives up.
  NavTrace edge = Navigation::Trace(enemy, wanted);
  if (!edge.Blocked) return std::nullopt;
  Vector3 place = FindPlaceAlong(edge);
  // Replaces the rejected path, since Tick takes the status and length from _path.
  Navigation::FindPath(owner, place, _path);
  return place;
}

Vector3 StartRunAwayTask::FindPlaceAlong(const NavTrace& edge) const {
  Vector3 owner = _owner.Unit.Position();
  // The wall's normal turned by a right angle on the ground: (1, 0, 0) gives (0, 0, 1). An
  // unblocked side wins at once; otherwise the farthest of both side ends and the wall point is
  // taken.
  Vector3 side = Vector3(-edge.Normal.z, 0, edge.Normal.x) * _runAway.RunAwayDistance;
  NavTrace one = Navigation::Trace(owner, owner + side), other = Navigation::Trace(owner, owner - side);
  if (!one.Blocked) return one.End;
  if (!other.Blocked) return other.End;
  auto isFarther = [&](Vector3 a, Vector3 b) { return glm::distance(a, owner) > glm::distance(b, owner); };
  if (isFarther(other.End, one.End)) return other.End;
  return isFarther(one.End, edge.End) ? one.End : edge.End;
}

TaskResult RunAwayTask::Tick(float) {
  bool hasArrived =
      glm::length(OnGround(_movement.MovementTargetPoint - _owner.Unit.Position())) <= 2 * _movement.StoppingDistance;
  if (_runAway.IsRunningAway && hasArrived)
    _runAway.LastRunAwayEndTime = std::min(_runAway.LastRunAwayEndTime, Clock::Time());
  _runAway.IsRunningAway = _runAway.IsRunningAway && Clock::Time() < _runAway.LastRunAwayEndTime;
  return _runAway.IsRunningAway ? TaskResult::Success : TaskResult::Failure;
}

}  // namespace Features::AI
