#pragma once
#include "backend/IBackendService.h"
#include "core/context/CurrentDungeonConfig.h"

namespace Features::Dungeon {

/// Puts back what lay on the ground when the hero left the dungeon through his portal.
class DungeonItemsSpawnService {
public:
  DungeonItemsSpawnService(const Core::CurrentDungeonConfig& currentDungeonConfig,
                           Network::IBackendService& backendService);
};

}  // namespace Features::Dungeon
