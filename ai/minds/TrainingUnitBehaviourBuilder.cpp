/*
 * Builds a tree that attacks forever without looking for an enemy.
 */
#include "ai/minds/TrainingUnitBehaviourBuilder.h"

#include "ai/tasks/AttackTasks.h"
#include "ai/tree/CompositeTasks.h"
#include "core/container/Service.h"

namespace Features::AI {

TrainingUnitBehaviourBuilder::TrainingUnitBehaviourBuilder(const MindKit& kit)
    : UnitBehaviourBuilder("TrainingCitizen", kit) {
  BuildExistingUnits();
}

void TrainingUnitBehaviourBuilder::Build(UnitAIRoot& root, const UnitAIConfig&) {
  // StartAttackTask answers Running until the blow has ended, so blows don't overlap. With no
  // enemy in the blackboard it passes a default UnitId.
  root.AddChild(std::make_shared<RepeaterTask>(
      RepeaterTask::Forever,
      std::make_shared<StartAttackTask>(root.Blackboard.Owner, root.Blackboard.Enemy, _kit.AttackController)));
}

}  // namespace Features::AI

template struct Core::Service<Features::AI::TrainingUnitBehaviourBuilder>;
