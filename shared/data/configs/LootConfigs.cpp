/*
 * Applies DESCRIBE to the records for rarity weights, loot tables and chests, each inside the
 * namespace that declares it.
 */
#include "shared/data/configs/LootConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Generation::Equipment {
DESCRIBE(LootGenerationRarityChance)
DESCRIBE(LootGenerationRarityLevelChances)
}  // namespace Network::Shared::Configs::Generation::Equipment

namespace Network::Shared::Configs::Generation::Dungeon::Loot {
DESCRIBE(LootGenerationUnitAdditionalDropConfig)
DESCRIBE(ILootGenerationConfig)
DESCRIBE(LootGenerationUnitConfig)
DESCRIBE(LootGenerationUnitsConfig)
DESCRIBE(EquipmentLootGenerationChance)
DESCRIBE(LootGenerationConfig)
}  // namespace Network::Shared::Configs::Generation::Dungeon::Loot

namespace Network::Shared::Configs::Generation::Dungeon::Chests {
// ChestConfig names the inherited loot fields again in its own RECORD, as LootGenerationUnitConfig
// does, so a new base field has to join both lists.
DESCRIBE(ChestConfig)
DESCRIBE(ChestsConfig)
}  // namespace Network::Shared::Configs::Generation::Dungeon::Chests
