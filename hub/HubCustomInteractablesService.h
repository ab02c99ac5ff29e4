#pragma once
#include "shared/data/configs/SpawnConfigs.h"
#include "units/interaction/CustomInteractablesService.h"

namespace Features::Hub {

/// Puts up what always stands in the hub: the board with the daily quests, the portal of the mercenaries and the like.
class HubCustomInteractablesService {
public:
  HubCustomInteractablesService(Player::CustomInteractablesService& customInteractablesService,
                                const Network::Shared::Configs::Interactions::HubInteractablesConfig& interactables,
                                const Network::Shared::Configs::Hub::HubSpawnConfig& hubSpawnConfig);
};

}  // namespace Features::Hub
