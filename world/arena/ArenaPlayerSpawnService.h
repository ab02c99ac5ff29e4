#pragma once
#include "world/spawn/PlayerSpawnService.h"

namespace Features::Arena {

/// Puts the hero into the middle of the arena.
class ArenaPlayerSpawnService : public World::PlayerSpawnService {
public:
  ArenaPlayerSpawnService(const PlayerConfig& playerConfig, Units::UnitsService& unitsService,
                          const Core::ResourcesService& resourcesService);
};

}  // namespace Features::Arena
