/*
 * Describes the records of the campaign and of dungeon generation.
 */
#include "shared/data/configs/DungeonsConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Dungeons {
DESCRIBE(DungeonConfig)
DESCRIBE(DungeonsConfig)
}  // namespace Network::Shared::Configs::Dungeons

namespace Network::Shared::Configs::Generation::Dungeon::Enemies {
// In a namespace of its own because DESCRIBE gets the bare type name; DungeonGenerationConfig
// below holds a list of these.
DESCRIBE(DungeonEnemyTypeData)
}  // namespace Network::Shared::Configs::Generation::Dungeon::Enemies

namespace Network::Shared::Configs::Generation::Dungeon {
DESCRIBE(DungeonGenerationConfig)
DESCRIBE(DungeonGenerationConfigs)
}  // namespace Network::Shared::Configs::Generation::Dungeon
