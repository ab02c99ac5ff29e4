#pragma once
#include "shared/data/configs/PlayerConfigs.h"
#include "shared/data/Inventories.h"
#include "shared/rules/callbacks/OperationCallback.h"
#include "shared/rules/inventory/IInventoryController.h"
#include "shared/rules/inventory/StoredItems.h"

namespace Backend::Shared::Services::Inventory::Controllers {

/// What a unit wears: slots named by an equipment type and an index, such as the second ring. An item that needs both
/// hands takes the weapon's slot and the shield's.
class EquipmentInventoryController : public IInventorySharedController {
public:
  EquipmentInventoryController(const ItemsService& itemsService, EquipmentInventory& equipmentInventory,
                               OperationCallbacksQueue& operationCallbacksQueue,
                               const List<EquipmentSlotConfig>& equipmentSlotsCount, bool female);

  OperationCallback<ItemInstance, EquipmentInventoryPosition> ItemAdded;
  OperationCallback<ItemInstance, EquipmentInventoryPosition> ItemRemoved;

  const std::vector<ItemInstance>& Items() const override { return _items.All(); }
  bool Has(const InventoryPosition& position) const override { return position.As<EquipmentInventoryPosition>(); }
  bool CheckOccupied(const InventoryPosition& position, const ItemInstance& item) const override;
  std::optional<ItemInstance> SwapAvailable(const InventoryPosition& position, const ItemInstance& item) const override;
  bool StackAvailable(const InventoryPosition&, const ItemInstance&) const override { return false; }
  void AddItem(const InventoryPosition& position, const ItemInstance& item) override;
  bool RemoveItem(const InventoryPosition& position, const ItemInstance& item) override;
  void ChangeCount(int64_t count, const ItemInstance& item) override;

  /// The first free slot that the item accepts, or none.
  InventoryPosition FindFreeSpace(const ItemInstance& item, std::span<const ItemInstance> excludedItems = {}) const;

  /// Reserves a slot for the item until FreeAllAllocatedSpace. The slots of the excluded items count as free.
  bool TryAllocateFreeSpace(const ItemInstance& item, std::span<const ItemInstance> excludedItems = {});
  void AllocateSpace(const InventoryPosition& position, const ItemInstance& item) override;
  void FreeAllAllocatedSpace() override { _allocatedPositions.clear(); }

private:
  /// The item's component when a slot of the type suits the item and the item suits the unit, or null.
  const EquipmentComponent* FindFitting(const ItemInstance& item, EquipmentType type) const;
  bool IsTaken(const EquipmentInventoryPosition& position, const EquipmentComponent& component,
               std::span<const ItemInstance> excludedItems) const;
  int32_t CountSlots(EquipmentType type) const;

  const List<EquipmentSlotConfig>& _equipmentSlotsCount;
  bool _female;
  StoredItems _items;
  std::vector<EquipmentInventoryPosition> _allocatedPositions;
};

}  // namespace Backend::Shared::Services::Inventory::Controllers
