#pragma once
#include "shared/data/configs/SpawnConfigs.h"

namespace Features::World {

using Network::Shared::Configs::Spawn::SpawnPoint;

/// The named place of a level, or none, with a line in the log: whoever wanted to stand there is left out.
const SpawnPoint* FindSpawnPoint(const Network::Shared::Configs::Spawn::SpawnConfig& config, const Text& id);

}  // namespace Features::World
