#pragma once
#include "shared/data/configs/SpawnConfigs.h"
#include "units/interaction/CustomInteractablesService.h"

namespace Features::Player {

/// Puts up what stands in the town for the hero to use, such as the board with the daily quests.
class HubCustomInteractablesService {
public:
  using HubInteractablesConfig = Network::Shared::Configs::Interactions::HubInteractablesConfig;
  using HubSpawnConfig = Network::Shared::Configs::Hub::HubSpawnConfig;

  HubCustomInteractablesService(CustomInteractablesService& customInteractablesService,
                                const HubInteractablesConfig& hubInteractablesConfig,
                                const HubSpawnConfig& hubSpawnConfig);
};

}  // namespace Features::Player
