#pragma once
#include "ai/tree/UnitBehaviourBuilder.h"

namespace Features::AI {

/// Loops one animation, such as kneading, sitting or cheering. A random delay keeps neighbours out of sync.
class OneActionUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  explicit OneActionUnitBehaviourBuilder(const MindKit& kit);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;
};

}  // namespace Features::AI
