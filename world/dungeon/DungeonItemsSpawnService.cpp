/*
 * Sends the items stored with the current dungeon to the backend, once, during construction.
 */
#include "world/dungeon/DungeonItemsSpawnService.h"

#include "core/container/Service.h"

namespace Features::Dungeon {

DungeonItemsSpawnService::DungeonItemsSpawnService(const Core::CurrentDungeonConfig& currentDungeonConfig,
                                                   Network::IBackendService& backendService) {
  // Only the presence of Items is tested; a dungeon entered without them sends no operation.
  if (currentDungeonConfig.Items)
    backendService.ProcessSharedOperation(
        Backend::Shared::Operations::SpawnDungeonItemsOperation{*currentDungeonConfig.Items});
}

}  // namespace Features::Dungeon

template struct Core::Service<Features::Dungeon::DungeonItemsSpawnService>;
