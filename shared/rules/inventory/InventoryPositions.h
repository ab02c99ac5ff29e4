#pragma once
#include "shared/data/Positions.h"
#include "shared/rules/Vocabulary.h"

namespace Backend::Shared::Services::Inventory {

// Each fails for a position of another kind.
const Vector2IntNetwork& AsCellPosition(const InventoryPosition& inventoryPosition);
const EquipmentInventoryPosition& AsEquipmentPosition(const InventoryPosition& inventoryPosition);
int32_t AsBeltPosition(const InventoryPosition& inventoryPosition);
const DropPosition& AsDropPosition(const InventoryPosition& inventoryPosition);

}  // namespace Backend::Shared::Services::Inventory
