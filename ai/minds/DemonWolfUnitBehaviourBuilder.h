#pragma once
#include "ai/tree/UnitBehaviourBuilder.h"
#include "core/pool/ComponentsPoolService.h"

namespace Features::AI {

/// A wolf that leaps at its target from a few steps away, and otherwise chases and attacks it normally.
class DemonWolfUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  DemonWolfUnitBehaviourBuilder(const MindKit& kit, ComponentsPoolService& componentsPoolService);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;

  ComponentsPoolService& _componentsPoolService;
};

}  // namespace Features::AI
