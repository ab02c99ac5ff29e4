#pragma once
#include "ai/tree/UnitBehaviourBuilder.h"

namespace Features::AI {

/// Does one thing for ever: kneads, sits, cheers. Two beside each other don't begin at once.
class OneActionUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  OneActionUnitBehaviourBuilder(const AIService& aiService, Units::UnitsService& unitsService,
                                EngineWrappers::WorldUpdate& worldUpdate, Death::DeathService& deathService);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;
};

}  // namespace Features::AI
