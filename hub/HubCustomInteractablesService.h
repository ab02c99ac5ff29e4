#pragma once
#include "shared/data/configs/SpawnConfigs.h"
#include "units/interaction/CustomInteractablesService.h"

namespace Features::Hub {

/// Spawns the hub's permanent interactables, such as the daily quest board and the mercenary portal.
class HubCustomInteractablesService {
public:
  HubCustomInteractablesService(Player::CustomInteractablesService& customInteractablesService,
                                const Network::Shared::Configs::Interactions::HubInteractablesConfig& interactables,
                                const Network::Shared::Configs::Hub::HubSpawnConfig& hubSpawnConfig);
};

}  // namespace Features::Hub
