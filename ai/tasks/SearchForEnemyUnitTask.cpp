/*
 * Picks the owner's target among the bodies around it and keeps it in EnemyData, where other tasks
 * read it. A full search runs only at intervals; the ticks between just drop a target that died or
 * vanished. Derived tasks can reuse the search and change only the weight that ranks the
 * candidates.
 */
#include "ai/tasks/SearchForEnemyUnitTask.h"

#include "engine/base/Random.h"
#include "engine/physics/Physics.h"
#include "engine/tasks/Clock.h"
#include "skills/buffs/AggroBuff.h"

namespace Features::AI {

// A random interval spreads the searches of many units over different frames.
SearchForEnemyUnitTask::SearchForEnemyUnitTask(const OwnerData& owner, EnemyData& enemy, const BattleData& battle,
                                               const MindKit& kit)
    : _owner(owner), _enemy(enemy), _battle(battle), _kit(kit), _searchRate(Random::Range(1.0f, 2.0f)) {}

TaskResult SearchForEnemyUnitTask::Tick(float) {
  if (Clock::Time() >= _nextSearchTime) {
    SetEnemy(FindEnemy());
    _nextSearchTime = Clock::Time() + _searchRate;
  } else if (_enemy.Enemy) {
    auto unit = _kit.UnitsService.TryGetUnit(_enemy.Enemy->UnitId);
    // The task then fails until the next search is due, which can take up to 2 seconds.
    if (!unit || !unit->IsAlive()) _enemy.Enemy.reset();
  }
  return _enemy.Enemy ? TaskResult::Success : TaskResult::Failure;
}

void SearchForEnemyUnitTask::SetEnemy(const UnitId& unitId) {
  if (unitId.IsNone()) return _enemy.Enemy.reset();
  auto& view = _kit.UnitsService.GetUnitView(unitId);
  // The same target keeps its descriptor, and with it IsHidden and GivenUpUntil. A changed
  // transform means that the unit has a new view, so the stored reference must be replaced.
  if (_enemy.Enemy && _enemy.Enemy->UnitId == unitId && _enemy.Enemy->Transform == &view.GetTransform()) return;
  _enemy.Enemy = EnemyDescriptor{unitId, view.GetTransform(), view.Body().Radius()};
  _enemy.IsHidden = false;
  _enemy.GivenUpUntil = 0;
}

UnitId SearchForEnemyUnitTask::FindEnemy() const {
  // Bounds a search to 100 bodies, allies and the owner included.
  std::array<Collider*, 100> buffer;
  Vector3 position = _owner.Unit.Position();
  float best = std::numeric_limits<float>::lowest();
  const UnitId* found = nullptr;
  for (const Collider* body : Physics::OverlapSphere(position, _battle.SightRadius, Layers::Mask({"Unit"}), buffer)) {
    const UnitId& unitId = _kit.UnitsService.GetBodyOwnerUnitId(*body);
    auto unit = _kit.UnitsService.TryGetUnit(unitId);
    if (!unit || !unit->IsAlive() ||
        _kit.TeamsService.GetRelationType(_owner.Unit.Data.TeamId, unit->Data.TeamId) != Teams::RelationType::Enemy)
      continue;
    Vector3 way = unit->Position() - position;
    float weight = GetEnemyWeight(unitId, glm::dot(way, way));
    if (weight < best) continue;
    best = weight;
    found = &unitId;
  }
  return found ? *found : UnitId();
}

// Nearness counts as one over the squared distance: 0.25 at 2 m, 0.0625 at 4 m. A taunt adds 100,
// which outweighs ordinary distances, but only while the owner has the aggro buff. The current
// target gets a slight advantage against flickering: at 3 m it scores 1 / 8.75 = 0.114 instead of
// 0.111.
float SearchForEnemyUnitTask::GetEnemyWeight(const UnitId& unitId, float sqrDistance) const {
  constexpr float AggroBonus = 100, Loyalty = 0.25f;
  bool isTaunted =
      _kit.AggroService.IsAggro(unitId) && _kit.BuffsService.HasBuff<Player::Skills::Buffs::AggroBuff>(_owner.Unit.Id);
  bool isEnemyAlready = _enemy.Enemy && _enemy.Enemy->UnitId == unitId;
  return (isTaunted ? AggroBonus : 0) + 1 / (sqrDistance - (isEnemyAlready ? Loyalty : 0));
}

}  // namespace Features::AI
