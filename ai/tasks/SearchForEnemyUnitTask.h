#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/MindKit.h"
#include "ai/tree/Task.h"

namespace Features::AI {

/// Searches for the nearest enemy within the sight radius, at an interval that is random for each unit. A living target
/// is kept until the next search, wherever it goes. Succeeds while there is one.
class SearchForEnemyUnitTask : public Task {
public:
  SearchForEnemyUnitTask(const OwnerData& owner, EnemyData& enemy, const BattleData& battle, const MindKit& kit);
  TaskResult Tick(float deltaTime) override;

protected:
  /// The enemy with the highest weight, or none.
  UnitId FindEnemy() const;
  /// By distance and taunts.
  virtual float GetEnemyWeight(const UnitId& unitId, float sqrDistance) const;
  void SetEnemy(const UnitId& unitId);

  const OwnerData& _owner;

private:
  EnemyData& _enemy;
  const BattleData& _battle;
  const MindKit& _kit;
  const float _searchRate;  // seconds
  float _nextSearchTime = 0;
};

}  // namespace Features::AI
