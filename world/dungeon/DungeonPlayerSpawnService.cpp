/*
 * Chooses where the hero starts while the service is constructed, then leaves the spawning to the
 * base class. The stored position in the dungeon's configuration decides between a first visit and
 * a return, and the generator supplies the entrance.
 */
#include "world/dungeon/DungeonPlayerSpawnService.h"

#include "core/container/Service.h"
#include "engine/base/Log.h"
#include "engine/navigation/Navigation.h"

namespace Features::Dungeon {

DungeonPlayerSpawnService::DungeonPlayerSpawnService(const PlayerConfig& playerConfig,
                                                     Units::UnitsService& unitsService,
                                                     const ResourcesService& resourcesService,
                                                     const DungeonGeneratorService& dungeonGeneratorService,
                                                     const CurrentDungeonConfig& currentDungeonConfig)
    : PlayerSpawnService(playerConfig, unitsService, resourcesService) {
  const Transform& entrance = dungeonGeneratorService.PlayerSpawnPoint();
  Vector3 left = currentDungeonConfig.SpawnPosition;
  // A zero position stands for "never left", so the entrance is used without a search. Otherwise
  // ground is sought within 3 of the stored place, and an empty result leads to the entrance too.
  std::optional<Vector3> position = IsZero(left) ? entrance.Position() : Navigation::Nearest(left, 3);
  if (!position) Log::Error("There is no ground where the hero left the dungeon: he begins at its entrance");
  SpawnPlayer(position.value_or(entrance.Position()), ToEuler(entrance.Rotation()));
}

}  // namespace Features::Dungeon

template struct Core::Service<Features::Dungeon::DungeonPlayerSpawnService>;
