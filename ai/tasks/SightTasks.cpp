/*
 * Controls how far a unit sees and what its head turns to. The guard search puts a head transform
 * into PointOfInterestData, and the rotation task passes it on to the IK controller.
 */
#include "ai/tasks/SightTasks.h"

#include "engine/tasks/Clock.h"

namespace Features::AI {

TaskResult AdjustSightRadiusTask::Tick(float) {
  constexpr float BattleCooldown = 3;
  float fought = _teamsBattlesService.GetUnitTeamBattleInfo(_owner.Unit.Data.TeamId).LastDamageTime;
  // A time of 0 means no damage so far. Damage at 10 keeps the battle radius until 13.
  bool isFighting = fought > 0 && Clock::Time() - fought <= BattleCooldown;
  _battle.SightRadius = isFighting ? _battle.DefaultBattleSightRadius : _battle.DefaultSightRadius;
  return TaskResult::Running;
}

TaskResult SearchForGuardTargetsTask::Tick(float) {
  constexpr float Reach = 5;
  // Cleared first, so that a search without a result doesn't leave an old target behind.
  _interest.PointOfInterest = nullptr;
  Vector3 position = _owner.Unit.Position();
  for (const UnitId& unitId : _unitsService.Units()) {
    Units::UnitInstance unit = _unitsService.GetUnitInstance(unitId);
    if (unitId == _owner.Unit.Id || glm::distance(unit.Position(), position) >= Reach) continue;
    _interest.PointOfInterest = unit.View.HeadTransform();
    return TaskResult::Success;
  }
  return TaskResult::Failure;
}

TaskResult RotateHeadToPointOfInterestTask::Tick(float) {
  IKController* head = _owner.Unit.View.IKController();
  if (!head || !_owner.Controller.MovementEnabled) return TaskResult::Failure;
  // Also passes on null, which takes the previous target away from the head.
  head->LookTarget = _interest.PointOfInterest;
  return _interest.PointOfInterest ? TaskResult::Success : TaskResult::Failure;
}

}  // namespace Features::AI
