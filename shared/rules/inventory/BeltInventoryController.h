#pragma once
#include "shared/data/configs/PlayerConfigs.h"
#include "shared/data/Inventories.h"
#include "shared/rules/callbacks/OperationCallback.h"
#include "shared/rules/inventory/IInventoryController.h"
#include "shared/rules/inventory/StoredItems.h"

namespace Backend::Shared::Services::Inventory::Controllers {

/// The hero's belt: a row of slots for what has to be at hand in a fight.
class BeltInventoryController : public IInventorySharedController {
public:
  BeltInventoryController(const ItemsService& itemsService, BeltInventory& beltInventory,
                          OperationCallbacksQueue& operationCallbacksQueue,
                          const PlayerInventoryConfig& playerInventoryConfig);

  OperationCallback<ItemInstance, BeltInventoryPosition> ItemAdded;
  OperationCallback<ItemInstance, BeltInventoryPosition> ItemRemoved;
  OperationCallback<ItemInstance> ItemCountUpdated;

  int32_t Size() const { return int32_t(_allocatedSlots.size()); }

  const std::vector<ItemInstance>& Items() const override { return _items.All(); }
  bool Has(const InventoryPosition& position) const override { return position.As<BeltInventoryPosition>(); }
  bool CheckOccupied(const InventoryPosition& position, const ItemInstance& item) const override;
  std::optional<ItemInstance> SwapAvailable(const InventoryPosition& position, const ItemInstance& item) const override;
  bool StackAvailable(const InventoryPosition& position, const ItemInstance& item) const override {
    return _items.StackAvailable(position, item);
  }
  void AddItem(const InventoryPosition& position, const ItemInstance& item) override;
  bool RemoveItem(const InventoryPosition& position, const ItemInstance& item) override;
  void ChangeCount(int64_t count, const ItemInstance& item) override;

  /// The first free slot, or none.
  InventoryPosition FindFreeSpace(std::span<const ItemInstance> excludedItems = {}) const;

  /// Adds the item to its stack or to the first free slot. Returns false when there is no room.
  bool AddToFreeSpace(const ItemInstance& item);

  /// Reserves a slot for the item until FreeAllAllocatedSpace. The slots of the excluded items count as free.
  bool TryAllocateFreeSpace(const ItemInstance& item, std::span<const ItemInstance> excludedItems = {});
  void AllocateSpace(const InventoryPosition& position, const ItemInstance& item) override;
  void FreeAllAllocatedSpace() override;

private:
  bool IsTaken(int32_t slot, std::span<const ItemInstance> excludedItems) const;

  StoredItems _items;
  std::vector<char> _allocatedSlots;
};

}  // namespace Backend::Shared::Services::Inventory::Controllers
