/*
 * Describes the records that give equipment subtypes their localized names.
 */
#include "shared/data/configs/ItemsConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Items {
DESCRIBE(ItemSubTypeConfig)
DESCRIBE(ItemSubTypesConfig)
}  // namespace Network::Shared::Configs::Items
