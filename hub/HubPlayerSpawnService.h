#pragma once
#include "core/context/HubParameters.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "world/spawn/PlayerSpawnService.h"

namespace Features::Hub {

/// Spawns the hero in the hub, at the spawn point that the context parameters name or else at the default one.
class HubPlayerSpawnService : public World::PlayerSpawnService {
public:
  HubPlayerSpawnService(const PlayerConfig& playerConfig, Units::UnitsService& unitsService,
                        const Core::ResourcesService& resourcesService,
                        const Core::HubSpawnParameters& hubSpawnParameters,
                        const Network::Shared::Configs::Hub::HubSpawnConfig& hubSpawnConfig);
};

}  // namespace Features::Hub
