/*
 * Builds the tree of a unit that leaps at its enemy from a narrow band of distances and otherwise
 * walks up and attacks. Build hands the tasks references to the same blackboard, so what one
 * writes, such as the enemy or the movement point, is what later ones read. The order of the
 * children therefore matters: sight and target first, then where to go, then one action, and
 * rotation last.
 */
#include "ai/minds/DemonWolfUnitBehaviourBuilder.h"

#include "ai/tasks/AttackTasks.h"
#include "ai/tasks/JumpToTargetTask.h"
#include "ai/tasks/MovementPointTasks.h"
#include "ai/tasks/MovementTasks.h"
#include "ai/tasks/SearchForEnemyUnitTask.h"
#include "ai/tasks/SightTasks.h"
#include "ai/tree/CompositeTasks.h"
#include "core/container/Service.h"

namespace Features::AI {

using Network::Shared::Configs::AI::SimpleEnemyUnitAIConfig;
using std::make_shared;

DemonWolfUnitBehaviourBuilder::DemonWolfUnitBehaviourBuilder(const MindKit& kit,
                                                             ComponentsPoolService& componentsPoolService)
    : UnitBehaviourBuilder("DemonWolf", kit), _componentsPoolService(componentsPoolService) {
  // Runs in this constructor because a virtual call from the base constructor would not reach this
  // class's Build, nor would the pool reference be set.
  BuildExistingUnits();
}

void DemonWolfUnitBehaviourBuilder::Build(UnitAIRoot& root, const UnitAIConfig& config) {
  constexpr float JumpMinDistance = 4.25f, JumpMaxDistance = 4.5f;
  const auto& settings = As<SimpleEnemyUnitAIConfig>(config);
  const OwnerData& owner = root.Blackboard.Owner;
  EnemyData& enemy = root.Blackboard.Enemy;
  MovementData& movement = root.Blackboard.Movement;
  BattleData& battle = root.Blackboard.Battle;
  battle = {.DefaultSightRadius = settings.SightRadius, .DefaultBattleSightRadius = settings.BattleSightRadius};

  root.AddChild(make_shared<AdjustSightRadiusTask>(owner, battle, _kit.TeamsBattlesService));
  root.AddChild(make_shared<SearchForEnemyUnitTask>(owner, enemy, battle, _kit));
  root.AddChild(Selector({
      make_shared<GetEnemyMovementPointTask>(owner, enemy, movement),
      make_shared<GetRandomMovementPointTask>(owner, movement),
  }));
  // The leap is asked first and can start only between 4.25 and 4.5 from the enemy. At 4 or 5 it
  // does not start, and the attack and then the walk get their turn.
  root.AddChild(Selector({
      make_shared<JumpToTargetTask>(owner, enemy, movement, _kit.UnitsService, JumpMinDistance, JumpMaxDistance,
                                    _kit.AttackController, _componentsPoolService),
      Sequence({make_shared<IsTargetAvailableForAttackTask>(owner, enemy), make_shared<StopMovementTask>(owner),
                make_shared<StartAttackTask>(owner, enemy, _kit.AttackController)}),
      make_shared<MoveToPointTask>(owner, movement),
  }));
  root.AddChild(make_shared<RotationTask>(owner, movement));
}

}  // namespace Features::AI

template struct Core::Service<Features::AI::DemonWolfUnitBehaviourBuilder>;
