#pragma once
#include "shared/data/configs/SpawnConfigs.h"

namespace Features::World {

using Network::Shared::Configs::Spawn::SpawnPoint;

/// The spawn point with this id. Logs an error and returns null if the level has none.
const SpawnPoint* FindSpawnPoint(const Network::Shared::Configs::Spawn::SpawnConfig& config, const Text& id);

}  // namespace Features::World
