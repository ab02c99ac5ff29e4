#include "ai/minds/TrainingUnitBehaviourBuilder.h"

#include "ai/tasks/AttackTasks.h"
#include "ai/tree/CompositeTasks.h"
#include "core/container/Service.h"

namespace Features::AI {

TrainingUnitBehaviourBuilder::TrainingUnitBehaviourBuilder(const AIService& aiService,
                                                           Units::UnitsService& unitsService,
                                                           EngineWrappers::WorldUpdate& worldUpdate,
                                                           Death::DeathService& deathService,
                                                           Player::AttackController& attackController)
    : UnitBehaviourBuilder("TrainingCitizen", aiService, unitsService, worldUpdate, deathService),
      _attackController(attackController) {
  BuildExistingUnits();
}

void TrainingUnitBehaviourBuilder::Build(UnitAIRoot& root, const UnitAIConfig&) {
  root.AddChild(std::make_shared<RepeaterTask>(
      RepeaterTask::Forever,
      std::make_shared<StartAttackTask>(root.Blackboard.Owner, root.Blackboard.Enemy, _attackController)));
}

}  // namespace Features::AI

template struct Core::Service<Features::AI::TrainingUnitBehaviourBuilder>;
