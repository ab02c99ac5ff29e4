/*
 * Applies DESCRIBE to the records of two separate features, merchants' shops with their products
 * and the starter packs for new players.
 */
#include "shared/data/configs/ShopsConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Shops {
DESCRIBE(PriceItem)
DESCRIBE(SoldItem)
DESCRIBE(Product)
DESCRIBE(ShopConfig)
DESCRIBE(ShopsConfig)
}  // namespace Network::Shared::Configs::Shops

namespace Network::Shared::Configs::StarterPacks {
DESCRIBE(StarterPackItem)
DESCRIBE(StarterPackConfig)
DESCRIBE(StarterPacksConfig)
}  // namespace Network::Shared::Configs::StarterPacks
