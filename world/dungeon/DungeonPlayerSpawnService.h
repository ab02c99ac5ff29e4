#pragma once
#include "world/dungeon/DungeonGeneratorService.h"
#include "world/spawn/PlayerSpawnService.h"

namespace Features::Dungeon {

/// Puts the hero at the entrance of a dungeon or, when he comes back to one that he left, where his portal stood.
class DungeonPlayerSpawnService : public World::PlayerSpawnService {
public:
  DungeonPlayerSpawnService(const PlayerConfig& playerConfig, Units::UnitsService& unitsService,
                            const ResourcesService& resourcesService,
                            const DungeonGeneratorService& dungeonGeneratorService,
                            const CurrentDungeonConfig& currentDungeonConfig);
};

}  // namespace Features::Dungeon
