/*
 * Copies a snapshot of a unit's blackboard into plain text fields. Nothing here follows later
 * changes, so the owner calls InjectBlackboard once per blackboard and Refresh whenever the texts
 * should be current.
 */
#include "debug/AIDebugComponent.h"

#include "ai/tree/Blackboard.h"
#include "engine/base/Describe.h"

namespace Features::AI {

DESCRIBE(AIDebugComponent)

void AIDebugComponent::Refresh() {
  // Before the first injection the texts stay as they are.
  if (!_blackboard) return;
  const Blackboard& board = *_blackboard;
  Vector3 point = board.Movement.MovementTargetPoint;
  UnitId = fmt::to_string(board.Owner.Unit.Id);
  AttackInProgress = fmt::to_string(board.Enemy.AttackInProgress);
  // One decimal per axis: (1, 0, -2.54) becomes "1.0, 0.0, -2.5".
  MovementTargetPoint = fmt::format("{:.1f}, {:.1f}, {:.1f}", point.x, point.y, point.z);
  StoppingDistance = fmt::to_string(board.Movement.StoppingDistance);
  MaxMasterDistance = fmt::to_string(board.Master.MaxMasterDistance);
  MovementTargetPointType = board.Movement.MovementTargetPointType;
  MasterIsNear = fmt::to_string(board.Master.MasterIsNear);
  TargetAvailableForAttackInfo = board.Enemy.TargetAvailableForAttackInfo;
  IsRunningAway = fmt::to_string(board.RunAway.IsRunningAway);
  RunAwayStatus = board.RunAway.RunAwayStatus;
  MovementStatus = board.Movement.MovementStatus;
}

}  // namespace Features::AI
