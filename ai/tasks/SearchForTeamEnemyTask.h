#pragma once
#include "ai/tasks/SearchForEnemyUnitTask.h"

namespace Features::AI::Mercenaries {

/// Which enemy each mercenary has chosen, so that they spread over all that are there.
class TargetsController {
public:
  /// How many others have chosen this target.
  int GetTargetCount(const UnitId& unitId, const UnitId& targetId) const {
    return int(std::ranges::count_if(_targets,
                                     [&](const auto& row) { return row.first != unitId && row.second == targetId; }));
  }
  void SetTarget(const UnitId& unitId, const UnitId& targetId) { _targets[unitId] = targetId; }
  void ResetTarget(const UnitId& unitId) { _targets.erase(unitId); }

private:
  std::unordered_map<UnitId, UnitId> _targets;  // one for each mercenary
};

}  // namespace Features::AI::Mercenaries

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
