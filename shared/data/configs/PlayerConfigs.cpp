/*
 * Applies DESCRIBE to the records for the hero, his inventory, the rarities and levelling, grouped
 * by namespace.
 */
#include "shared/data/configs/PlayerConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Player {
DESCRIBE(PlayerConfig)
DESCRIBE(StartItem)
DESCRIBE(StartItemsConfig)
}  // namespace Network::Shared::Configs::Player

namespace Network::Shared::Configs::Inventory {
DESCRIBE(EquipmentSlotConfig)
DESCRIBE(PlayerInventoryConfig)
}  // namespace Network::Shared::Configs::Inventory

namespace Network::Shared::Configs::Rarity {
// Colours and names are separate lists in RaritiesConfig, each entry carrying its own rarity, so
// they are matched by rarity and not by position.
DESCRIBE(RarityColor)
DESCRIBE(RarityName)
DESCRIBE(RaritiesConfig)
}  // namespace Network::Shared::Configs::Rarity

namespace Network::Shared::Configs::Leveling {
DESCRIBE(UnitExperienceRewardConfig)
DESCRIBE(LevelConfig)
DESCRIBE(StatsDistributionConfig)
}  // namespace Network::Shared::Configs::Leveling
