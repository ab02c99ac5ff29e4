#pragma once
#include "ai/tree/UnitBehaviourBuilder.h"
#include "shared/data/configs/SpawnConfigs.h"

namespace Features::AI {

/// Patrols a route from RoutesConfig and looks at units that come near. It never fights.
class GuardUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  GuardUnitBehaviourBuilder(const MindKit& kit, const Network::Shared::Configs::Routes::RoutesConfig& routesConfig);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;

  const Network::Shared::Configs::Routes::RoutesConfig& _routesConfig;
};

}  // namespace Features::AI
