#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"

namespace Features::AI {

/// The root of a unit's behaviour tree, and also the unit's controller. While the unit is alive it ticks all its
/// children every frame, whatever they return: one searches for enemies, one decides what to do, one turns the unit.
class UnitAIRoot final : public Task, public Units::IUnitController {
public:
  /// The name identifies the tree in the log when it throws.
  UnitAIRoot(const Units::UnitInstance& unit, std::string name);

  AI::Blackboard Blackboard;

  const std::string& Name() const { return _name; }
  void AddChild(TaskPointer task) { _children.push_back(std::move(task)); }
  TaskResult Tick(float deltaTime) override;

  UnitId AttackTargetId() const override;
  UnitId PotentialAttackTargetId() const override { return AttackTargetId(); }

private:
  const std::string _name;
  std::vector<TaskPointer> _children;  // they hold references into the blackboard
};

}  // namespace Features::AI
