/*
 * Finds a spawn point by linear search, so the first match wins.
 */
#include "world/spawn/SpawnPoints.h"

#include "engine/base/Log.h"

namespace Features::World {

const SpawnPoint* FindSpawnPoint(const Network::Shared::Configs::Spawn::SpawnConfig& config, const Text& id) {
  auto found = std::ranges::find(config.SpawnPoints, id, &SpawnPoint::Id);
  // Points into the config's own list, so the config must outlive the result.
  if (found != config.SpawnPoints.end()) return &*found;
  Log::Error("There is no place {} in this level", id);
  return nullptr;
}

}  // namespace Features::World
