/*
 * Searches on each tick and records the choice in the shared TargetsController, which in turn
 * affects how the other mercenaries weigh that enemy.
 */
#include "ai/tasks/SearchForTeamEnemyTask.h"

namespace Features::AI {

TaskResult SearchForTeamEnemyTask::Tick(float) {
  UnitId enemyId = FindEnemy();
  SetEnemy(enemyId);
  if (enemyId.IsNone()) {
    _targetsController.ResetTarget(_owner.Unit.Id);
    return TaskResult::Failure;
  }
  _targetsController.SetTarget(_owner.Unit.Id, enemyId);
  return TaskResult::Success;
}

float SearchForTeamEnemyTask::GetEnemyWeight(const UnitId& unitId, float sqrDistance) const {
  constexpr float Crowding = 0.85f;  // metres that each other mercenary adds
  // Two others on an enemy 3 m away add 1.7, so it ranks as if at the root of 9 + 2.89, about 3.45
  // m.
  float extra = Crowding * float(_targetsController.GetTargetCount(_owner.Unit.Id, unitId));
  return SearchForEnemyUnitTask::GetEnemyWeight(unitId, sqrDistance + extra * extra);
}

}  // namespace Features::AI
