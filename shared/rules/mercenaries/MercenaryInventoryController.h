#pragma once
#include "shared/rules/inventory/EquipmentInventoryController.h"

namespace Backend::Shared::Services::Mercenaries {

/// What one mercenary wears.
class MercenaryInventoryController {
public:
  MercenaryInventoryController(const Inventory::ItemsService& itemsService,
                               std::shared_ptr<MercenaryInventory> mercenaryInventory,
                               OperationCallbacksQueue& operationCallbacksQueue,
                               const PlayerInventoryConfig& playerInventoryConfig, bool female);

  Inventory::Controllers::EquipmentInventoryController& EquipmentController() { return _equipmentController; }

  /// Equips the item. Returns false when no slot for it is free.
  bool AddItem(const ItemInstance& item);

private:
  std::shared_ptr<MercenaryInventory> _mercenaryInventory;
  Inventory::Controllers::EquipmentInventoryController _equipmentController;
};

}  // namespace Backend::Shared::Services::Mercenaries
