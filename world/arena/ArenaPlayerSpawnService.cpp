#include "world/arena/ArenaPlayerSpawnService.h"

#include "core/container/Service.h"

namespace Features::Arena {

ArenaPlayerSpawnService::ArenaPlayerSpawnService(const PlayerConfig& playerConfig, Units::UnitsService& unitsService,
                                                 const Core::ResourcesService& resourcesService)
    : PlayerSpawnService(playerConfig, unitsService, resourcesService) {
  SpawnPlayer(Vector3(0), Vector3(0));
}

}  // namespace Features::Arena

template struct Core::Service<Features::Arena::ArenaPlayerSpawnService>;
