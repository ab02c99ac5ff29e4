/*
 * Narrows a general inventory position to one definite kind and tells how many cells an item
 * takes. The accessors share one checked cast that throws for another kind, so a call also serves
 * as validation.
 */
#include "shared/rules/inventory/InventoryPositions.h"

namespace Backend::Shared::Services::Inventory {

namespace {
template <class T>
const T& As(const InventoryPosition& position, const char* place) {
  if (auto* wanted = position.As<T>()) return *wanted;
  throw std::invalid_argument(fmt::format("the position is not {}", place));
}
}  // namespace

Vector2IntNetwork CountCells(const ItemInstance& item) {
  auto* component = item.GetComponent<InventoryComponent>();
  // The fallback is one cell, not zero, because the grid treats an empty rectangle as free and
  // marks nothing for it.
  return component ? component->InventorySize : Vector2IntNetwork{1, 1};
}

const Vector2IntNetwork& AsCellPosition(const InventoryPosition& inventoryPosition) {
  return As<CellInventoryPosition>(inventoryPosition, "a cell of a grid").Coordinates;
}

const EquipmentInventoryPosition& AsEquipmentPosition(const InventoryPosition& inventoryPosition) {
  return As<EquipmentInventoryPosition>(inventoryPosition, "an equipment slot");
}

int32_t AsBeltPosition(const InventoryPosition& inventoryPosition) {
  return As<BeltInventoryPosition>(inventoryPosition, "a slot of the belt").Position;
}

const DropPosition& AsDropPosition(const InventoryPosition& inventoryPosition) {
  return As<DropPosition>(inventoryPosition, "on the ground");
}

}  // namespace Backend::Shared::Services::Inventory
