#pragma once
#include "ai/tree/UnitBehaviourBuilder.h"

namespace Features::AI {

/// Does one thing for ever: kneads, sits, cheers. Two beside each other don't begin at once.
class OneActionUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  explicit OneActionUnitBehaviourBuilder(const MindKit& kit);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;
};

}  // namespace Features::AI
