#pragma once
#include "ai/tree/UnitBehaviourBuilder.h"

namespace Features::AI {

/// Strikes the air, again and again.
class TrainingUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  explicit TrainingUnitBehaviourBuilder(const MindKit& kit);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;
};

}  // namespace Features::AI
