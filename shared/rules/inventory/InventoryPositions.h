#pragma once
#include "shared/data/Items.h"
#include "shared/rules/Vocabulary.h"

namespace Backend::Shared::Services::Inventory {

/// The room that an item takes in a grid, in cells: one, unless the item says more.
Vector2IntNetwork CountCells(const ItemInstance& item);

// Each fails for a position of another kind.
const Vector2IntNetwork& AsCellPosition(const InventoryPosition& inventoryPosition);
const EquipmentInventoryPosition& AsEquipmentPosition(const InventoryPosition& inventoryPosition);
int32_t AsBeltPosition(const InventoryPosition& inventoryPosition);
const DropPosition& AsDropPosition(const InventoryPosition& inventoryPosition);

}  // namespace Backend::Shared::Services::Inventory
