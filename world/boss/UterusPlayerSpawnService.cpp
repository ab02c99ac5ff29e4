/*
 * Spawns the hero in the boss's hall while the service is being constructed. The boss config names
 * a spawn point, the spawn config is searched for it, and the base class does the spawning.
 */
#include "world/boss/UterusPlayerSpawnService.h"

#include "core/container/Service.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Bosses {

using Network::AsEngineVector;

UterusPlayerSpawnService::UterusPlayerSpawnService(const PlayerConfig& playerConfig, Units::UnitsService& unitsService,
                                                   const Core::ResourcesService& resourcesService,
                                                   const UterusBossConfig& uterusBossConfig,
                                                   const UterusSpawnConfig& uterusSpawnConfig)
    : PlayerSpawnService(playerConfig, unitsService, resourcesService) {
  const auto* point = World::FindSpawnPoint(uterusSpawnConfig, uterusBossConfig.PlayerSpawnPoint);
  // A missing point is no error here: the hero then starts at the origin with zero rotation.
  SpawnPlayer(point ? AsEngineVector(point->Position) : Vector3(0),
              point ? AsEngineVector(point->Rotation) : Vector3(0));
}

}  // namespace Features::Bosses

template struct Core::Service<Features::Bosses::UterusPlayerSpawnService>;
