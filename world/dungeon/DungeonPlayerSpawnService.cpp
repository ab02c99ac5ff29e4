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
  Vector3 position = currentDungeonConfig.SpawnPosition;
  bool isReturning = !IsZero(position);
  if (isReturning && !Navigation::Nearest(position, 3)) {
    Log::Error("There is no ground where the hero left the dungeon: he begins at its entrance");
    isReturning = false;
  }
  SpawnPlayer(isReturning ? position : entrance.Position(), ToEuler(entrance.Rotation()));
}

}  // namespace Features::Dungeon

template struct Core::Service<Features::Dungeon::DungeonPlayerSpawnService>;
