/*
 * Keeps a unit in its place around its master and limits how far it may stray.
 * AdjustMaxMasterDistanceTask writes the limit that the two nearness checks compare with, so it
 * must run before them. GetMasterMovementPoint fills in the movement data but does not move the
 * unit itself. When the master can't be found, each task answers Failure.
 */
#include "ai/tasks/MasterTasks.h"

#include "engine/navigation/Navigation.h"

namespace Features::AI {

TaskResult GetMasterMovementPoint::Tick(float) {
  constexpr float Radius = 3, PlaceAngle = 60, Room = 1.5f;  // Room: the space for two bodies
  constexpr float Haste = 0.75f;                             // speed bonus when lagging behind
  auto master = _unitsService.TryGetUnit(_master.MasterUnitId);
  if (!master) return TaskResult::Failure;
  const Transform& place = master->View.GetTransform();
  std::optional<int32_t> slot = _party.SlotOf(_owner.Unit.Id);
  if (!slot) {
    _movement.Clear("MasterStatic");
    _movement.MovementTargetPoint = place.Position();
    _movement.SpeedModifierPercent = Haste;
    _movement.StoppingDistance = 1.5f;
    return TaskResult::Success;
  }
  // Slot 0 is behind the master; the others follow clockwise.
  Vector3 direction = FromAxis(Up, float(*slot) * PlaceAngle) * -place.Forward();
  // Slot 3 turns by 180 and so stands in front of the master; slot 6 would share the place of slot
  // 0.
  Vector3 point = FindPlace(place.Position(), place.Position() + direction * Radius);
  _movement.Clear("MasterStatic");
  _movement.MovementTargetPoint = point;
  _movement.SpeedModifierPercent = std::min(glm::distance(_owner.Unit.Position(), point) / Radius, 1.0f) * Haste;
  // A place pulled in to 0.5 from the master gives 1, so that the bodies keep apart; at the full 3
  // it is 0.25.
  _movement.StoppingDistance = std::max(0.25f, Room - glm::distance(place.Position(), point));
  return TaskResult::Success;
}

Vector3 GetMasterMovementPoint::FindPlace(Vector3 master, Vector3 wanted) {
  constexpr float LargestMiss = 2;
  constexpr float LongestDetour = 2;  // times the distance; a longer one leads to the other side of a wall
  NavTrace way = Navigation::Trace(master, wanted);
  auto place = way.Blocked ? Navigation::Nearest(wanted, LargestMiss) : std::nullopt;
  if (!place) return way.End;
  Navigation::FindPath(master, *place, _path);
  // With the wanted place 3 away, a way round of up to 6 is accepted; otherwise the unit goes to
  // where the straight line from the master ended.
  bool isNear = _path.Length() <= LongestDetour * glm::distance(master, wanted);
  return _path.Status == PathStatus::Complete && isNear ? *place : way.End;
}

TaskResult IsMasterNearTask::Tick(float) {
  auto master = _unitsService.TryGetUnit(_master.MasterUnitId);
  _master.MasterIsNear =
      master && glm::distance(master->Position(), _owner.Unit.Position()) < _master.MaxMasterDistance;
  return _master.MasterIsNear ? TaskResult::Success : TaskResult::Failure;
}

TaskResult IsEnemyNearMasterTask::Tick(float) {
  auto master = _unitsService.TryGetUnit(_master.MasterUnitId);
  if (!master || !_enemy.HasEnemy()) return TaskResult::Failure;
  // Measured between the bodies' edges: centres 5 apart with radii of 0.5 give 4, which is not
  // under a limit of 4.
  float gap = glm::distance(_enemy.Enemy->Transform->Position(), master->Position()) - _enemy.Enemy->Radius -
              master->View.Body().Radius();
  return gap < _master.MaxMasterDistance ? TaskResult::Success : TaskResult::Failure;
}

TaskResult AdjustMaxMasterDistanceTask::Tick(float deltaTime) {
  constexpr float Peace = 4, War = 6;
  constexpr float AtRest = 1.5f;  // times as far
  constexpr float SlowestWalk = 0.5f;
  auto master = _unitsService.TryGetUnit(_master.MasterUnitId);
  if (!master) return TaskResult::Failure;
  bool hasFought = _teamsBattlesService.GetUnitTeamBattleInfo(_owner.Unit.Data.TeamId).LastDamageTime > 0;
  Vector3 position = master->Position();
  // A deltaTime of 0 would compare 0 < 0, so it is tested apart and counts as rest.
  bool isAtRest =
      glm::distance(position, std::exchange(_masterPosition, position)) < SlowestWalk * deltaTime || deltaTime == 0;
  // Gives 4 or 6 while he walks, and 6 or 9 while he rests.
  _master.MaxMasterDistance = (hasFought ? War : Peace) * (isAtRest ? AtRest : 1);
  return TaskResult::Success;
}

}  // namespace Features::AI
