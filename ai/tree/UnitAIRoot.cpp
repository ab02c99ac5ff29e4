/*
 * Runs a unit's child tasks side by side, with no child's result affecting the others.
 */
#include "ai/tree/UnitAIRoot.h"

namespace Features::AI {

// The blackboard refers back to this object as the controller, so the root must stay at one
// address.
UnitAIRoot::UnitAIRoot(const Units::UnitInstance& unit, std::string name)
    : Blackboard{.Owner = {unit, *this}}, _name(std::move(name)) {}

TaskResult UnitAIRoot::Tick(float deltaTime) {
  for (const TaskPointer& child : _children)
    if (Blackboard.Owner.Unit.IsAlive()) child->Tick(deltaTime);  // reflected damage may kill it mid-loop
  return TaskResult::Running;
}

UnitId UnitAIRoot::AttackTargetId() const { return Blackboard.Enemy.Enemy ? Blackboard.Enemy.Enemy->UnitId : UnitId(); }

}  // namespace Features::AI
