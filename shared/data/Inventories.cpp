/*
 * Describes the four stored inventories, which share one form: a record whose single field is
 * Items.
 */
#include "shared/data/Inventories.h"

#include "engine/base/Describe.h"

namespace Backend::Shared::Services::Inventory::Controllers {

DESCRIBE(GridInventory)
DESCRIBE(EquipmentInventory)
DESCRIBE(BeltInventory)
DESCRIBE(WorldInventory)

}  // namespace Backend::Shared::Services::Inventory::Controllers
