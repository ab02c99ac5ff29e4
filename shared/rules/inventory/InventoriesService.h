#pragma once
#include "shared/data/Operations.h"
#include "shared/rules/inventory/IInventoryController.h"
#include "shared/rules/inventory/WorldInventoryController.h"
#include "shared/rules/ISharedOperationHandler.h"

namespace Backend::Shared::Services {
class SharedContext;
}

namespace Backend::Shared::Services::Inventory {

/// Moves items by drag and drop: within an inventory, from one to another, to a mercenary and back, onto the ground.
class InventoriesService : public Handles<DragItemOperation> {
public:
  explicit InventoriesService(SharedContext& sharedContext);

  /// The inventory takes part in moves from now on. A unit may have one of each kind.
  void RegisterUnitInventory(const Text& unitId, Controllers::IInventorySharedController& inventorySharedController);
  void UnregisterUnitInventories(const Text& unitId) { _unitsInventories.erase(unitId); }

  /// Sets the inventory that receives dropped items, and the callback that reports them.
  void RegisterWorldInventory(Controllers::WorldInventoryController& worldInventory,
                              OperationCallback<Text>& itemDropped);

  /// The unit's inventory for this kind of position, or null.
  Controllers::IInventorySharedController* GetInventoryController(const Text& unitId,
                                                                  const InventoryPosition& inventoryPosition) const;

  void Process(const DragItemOperation& operation, DateTime utcTime) override;

private:
  /// Like GetInventoryController, but throws when there is none.
  Controllers::IInventorySharedController& GetInventory(const Text& unitId, const InventoryPosition& position) const;

  std::map<Text, std::vector<Controllers::IInventorySharedController*>> _unitsInventories;
  Controllers::WorldInventoryController* _worldInventory = nullptr;
  OperationCallback<Text>* _itemDropped = nullptr;
};

}  // namespace Backend::Shared::Services::Inventory
