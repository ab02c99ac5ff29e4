/*
 * Wraps the stored ground items so that each addition or removal also queues a callback.
 */
#include "shared/rules/inventory/WorldInventoryController.h"

#include "shared/rules/inventory/InventoryPositions.h"

namespace Backend::Shared::Services::Inventory::Controllers {

WorldInventoryController::WorldInventoryController(const ItemsService& itemsService, WorldInventory& worldInventory,
                                                   OperationCallbacksQueue& operationCallbacksQueue)
    : ItemAdded(operationCallbacksQueue),
      ItemRemoved(operationCallbacksQueue),
      _items(itemsService, worldInventory.Items) {}

// The callback carries the same converted position that is stored.
void WorldInventoryController::AddItem(const InventoryPosition& position, const ItemInstance& item) {
  DropPosition place = AsDropPosition(position);
  _items.Add(item, place);
  ItemAdded.Enqueue(item, place);
}

// Pass a copy, not a reference into Items(), because the item is read again after its removal.
bool WorldInventoryController::RemoveItem(const ItemInstance& item) {
  if (!_items.Remove(item)) return false;
  ItemRemoved.Enqueue(item);
  return true;
}

void WorldInventoryController::ClearItems() {
  // Walks a copy, since each RemoveItem shortens the list; every item raises its own ItemRemoved.
  for (const ItemInstance& item : std::vector(Items())) RemoveItem(item);
}

}  // namespace Backend::Shared::Services::Inventory::Controllers
