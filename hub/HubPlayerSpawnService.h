#pragma once
#include "core/context/HubParameters.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "world/spawn/PlayerSpawnService.h"

namespace Features::Hub {

/// Puts the hero into the hub, at the place where his way home ends: the gate, the portal, his bed.
class HubPlayerSpawnService : public World::PlayerSpawnService {
public:
  HubPlayerSpawnService(const PlayerConfig& playerConfig, Units::UnitsService& unitsService,
                        const Core::ResourcesService& resourcesService,
                        const Core::HubSpawnParameters& hubSpawnParameters,
                        const Network::Shared::Configs::Hub::HubSpawnConfig& hubSpawnConfig);
};

}  // namespace Features::Hub
