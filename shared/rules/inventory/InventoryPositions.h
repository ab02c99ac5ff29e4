#pragma once
#include "shared/data/Items.h"
#include "shared/rules/Vocabulary.h"

namespace Backend::Shared::Services::Inventory {

/// An item's size in a grid, in cells: 1 by 1 unless it has an InventoryComponent.
Vector2IntNetwork CountCells(const ItemInstance& item);

// Each throws for a position of another kind.
const Vector2IntNetwork& AsCellPosition(const InventoryPosition& inventoryPosition);
const EquipmentInventoryPosition& AsEquipmentPosition(const InventoryPosition& inventoryPosition);
int32_t AsBeltPosition(const InventoryPosition& inventoryPosition);
const DropPosition& AsDropPosition(const InventoryPosition& inventoryPosition);

}  // namespace Backend::Shared::Services::Inventory
