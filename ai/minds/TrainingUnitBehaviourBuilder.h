#pragma once
#include "ai/tree/UnitBehaviourBuilder.h"
#include "units/combat/AttackController.h"

namespace Features::AI {

/// Strikes the air, again and again.
class TrainingUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  TrainingUnitBehaviourBuilder(const AIService& aiService, Units::UnitsService& unitsService,
                               EngineWrappers::WorldUpdate& worldUpdate, Death::DeathService& deathService,
                               Player::AttackController& attackController);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;

  Player::AttackController& _attackController;
};

}  // namespace Features::AI
