/*
 * Builds a tree that waits briefly and then switches on one animation property, named in the
 * unit's config, over and over.
 */
#include "ai/minds/OneActionUnitBehaviourBuilder.h"

#include "ai/tasks/MovementTasks.h"
#include "ai/tree/CompositeTasks.h"
#include "core/container/Service.h"
#include "engine/base/Random.h"

namespace Features::AI {

using Network::Shared::Configs::AI::OneActionUnitAIConfig;
using std::make_shared;

OneActionUnitBehaviourBuilder::OneActionUnitBehaviourBuilder(const MindKit& kit)
    : UnitBehaviourBuilder("OneActionCitizen", kit) {
  BuildExistingUnits();
}

void OneActionUnitBehaviourBuilder::Build(UnitAIRoot& root, const UnitAIConfig& config) {
  const Text& action = As<OneActionUnitAIConfig>(config).PropertyName;
  // Random::Range is called once, while the tree is built, so each unit gets its own delay between
  // 0 and 1 and keeps it from round to round.
  root.AddChild(make_shared<RepeaterTask>(
      RepeaterTask::Forever,
      Sequence({make_shared<WaitTask>(Random::Range(0.0f, 1.0f)),
                make_shared<SetAnimationBoolPropertyTask>(root.Blackboard.Owner, action, true)})));
}

}  // namespace Features::AI

template struct Core::Service<Features::AI::OneActionUnitBehaviourBuilder>;
