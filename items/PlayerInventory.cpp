/*
 * Applies the hero's start equipment, shows a notification when an item can't be taken, and passes
 * requests for items to the backend. The inventory is not changed directly here: start items and
 * picked-up items both go through ProcessSharedOperation, and a failed take is reported by the
 * ItemTakeFailed event, not by a return value.
 */
#include "items/PlayerInventory.h"

#include "core/container/Service.h"

namespace Features::Items::Controllers {

PlayerInventory::PlayerInventory(PlayerEquipmentController& playerEquipmentController,
                                 Network::IBackendService& backendService,
                                 Backend::Shared::Services::Inventory::PlayerInventoryService& playerInventoryService,
                                 const Backend::Shared::Services::Inventory::StartItemsService& startItemsService,
                                 Notifications::NotificationsService& notificationsService,
                                 const PlayerInventoryConfig& playerInventoryConfig)
    : _backendService(backendService) {
  playerEquipmentController.RefreshStartItems();
  // The handler holds references to the notifications service and the config, so both must outlive
  // the subscription. The text key is read at each failure.
  playerInventoryService.ItemTakeFailed.Subscribe(_subscriptions, [&notificationsService, &playerInventoryConfig] {
    notificationsService.ShowNotification(playerInventoryConfig.TakeFailedLocalizationKey);
  });
  // Asked for only while the start items are still outstanding. The subscription above already
  // exists, so a failure raised during this operation is heard.
  if (!startItemsService.StartItemsReceived())
    backendService.ProcessSharedOperation(Backend::Shared::Operations::ReceiveStartItemsOperation());
}

void PlayerInventory::TakeItem(const Text& itemId) {
  _backendService.ProcessSharedOperation(Backend::Shared::Operations::TakeItemOperation{itemId});
}

}  // namespace Features::Items::Controllers

template struct Core::Service<Features::Items::Controllers::PlayerInventory>;
