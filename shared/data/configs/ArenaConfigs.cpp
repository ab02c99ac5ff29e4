/*
 * Describes the records of the arena's settings to the engine; they contain no polymorphic types.
 */
#include "shared/data/configs/ArenaConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Generation::Arena {
DESCRIBE(EnemiesSetUnit)
DESCRIBE(EnemiesSet)
DESCRIBE(ArenaGenerationConfig)
DESCRIBE(EnemyDropChance)
DESCRIBE(ArenaGenerationConfigs)
}  // namespace Network::Shared::Configs::Generation::Arena
