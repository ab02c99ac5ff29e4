#pragma once
#include "ai/minds/TargetsController.h"
#include "ai/tasks/SearchForEnemyUnitTask.h"

namespace Features::AI {

/// Looks for an enemy in every frame. One that others of the team have chosen counts as farther away.
class SearchForTeamEnemyTask : public SearchForEnemyUnitTask {
public:
  SearchForTeamEnemyTask(const OwnerData& owner, EnemyData& enemy, const BattleData& battle,
                         const Units::UnitsService& unitsService, const TeamsService& teamsService,
                         Mercenaries::TargetsController& targetsController, const AggroService& aggroService,
                         const BuffsService& buffsService)
      : SearchForEnemyUnitTask(owner, enemy, battle, unitsService, teamsService, aggroService, buffsService),
        _targetsController(targetsController) {}
  TaskResult Tick(float deltaTime) override;

private:
  float GetEnemyWeight(const UnitId& unitId, float sqrDistance) const override;

  Mercenaries::TargetsController& _targetsController;
};

}  // namespace Features::AI
