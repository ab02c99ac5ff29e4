#pragma once
#include "shared/data/Inventories.h"
#include "shared/rules/callbacks/OperationCallback.h"
#include "shared/rules/inventory/StoredItems.h"

namespace Backend::Shared::Services::Inventory::Controllers {

/// The items that lie on the ground, each at its drop position.
class WorldInventoryController {
public:
  WorldInventoryController(const ItemsService& itemsService, WorldInventory& worldInventory,
                           OperationCallbacksQueue& operationCallbacksQueue);

  OperationCallback<ItemInstance, DropPosition> ItemAdded;
  OperationCallback<ItemInstance> ItemRemoved;

  const std::vector<ItemInstance>& Items() const { return _items.All(); }

  void AddItem(const InventoryPosition& position, const ItemInstance& item);

  /// False when the item does not lie here.
  bool RemoveItem(const ItemInstance& item);

  void ClearItems();

private:
  StoredItems _items;
};

}  // namespace Backend::Shared::Services::Inventory::Controllers
