#pragma once
#include "ai/minds/TargetsController.h"
#include "ai/tasks/SearchForEnemyUnitTask.h"

namespace Features::AI {

/// Looks for an enemy in every frame. One that others of the team have chosen counts as farther away.
class SearchForTeamEnemyTask : public SearchForEnemyUnitTask {
public:
  SearchForTeamEnemyTask(const OwnerData& owner, EnemyData& enemy, const BattleData& battle, const MindKit& kit,
                         Mercenaries::TargetsController& targetsController)
      : SearchForEnemyUnitTask(owner, enemy, battle, kit), _targetsController(targetsController) {}
  TaskResult Tick(float deltaTime) override;

private:
  float GetEnemyWeight(const UnitId& unitId, float sqrDistance) const override;

  Mercenaries::TargetsController& _targetsController;
};

}  // namespace Features::AI
