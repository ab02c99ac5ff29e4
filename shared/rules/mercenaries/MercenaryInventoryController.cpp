/*
 * Connects the equipment stored for one mercenary to an equipment controller, and puts items into
 * whichever position that controller finds free.
 */
#include "shared/rules/mercenaries/MercenaryInventoryController.h"

namespace Backend::Shared::Services::Mercenaries {

namespace {
// Creates the equipment when the inventory has none yet and stores it there, so the inventory and
// the controller start from the same object.
Inventory::Controllers::EquipmentInventory& GetEquipment(MercenaryInventory& inventory) {
  if (!inventory.EquipmentInventory)
    inventory.EquipmentInventory = std::make_shared<Inventory::Controllers::EquipmentInventory>();
  return *inventory.EquipmentInventory;
}
}  // namespace

// The controller is built from the member because the parameter is empty after the move. This
// relies on _mercenaryInventory being declared before _equipmentController.
MercenaryInventoryController::MercenaryInventoryController(const Inventory::ItemsService& itemsService,
                                                           std::shared_ptr<MercenaryInventory> mercenaryInventory,
                                                           OperationCallbacksQueue& operationCallbacksQueue,
                                                           const PlayerInventoryConfig& playerInventoryConfig,
                                                           bool female)
    : _mercenaryInventory(std::move(mercenaryInventory)),
      _equipmentController(itemsService, GetEquipment(*_mercenaryInventory), operationCallbacksQueue,
                           playerInventoryConfig.EquipmentSlotsCount, female) {}

bool MercenaryInventoryController::AddItem(const ItemInstance& item) {
  InventoryPosition position = _equipmentController.FindFreeSpace(item);
  // With no free position, nothing has been changed yet.
  if (position.IsNone()) return false;
  _equipmentController.AddItem(position, item);
  return true;
}

}  // namespace Backend::Shared::Services::Mercenaries
