/*
 * Does all its work in the constructor, which subscribes the handlers and sends the start items
 * request; afterwards the object only keeps the subscriptions. A used item goes to the backend as
 * an operation, a failed take or payment becomes a sound and a notification, and an item leaving
 * the grid or the belt raises RoomMade. The handlers refer to the services passed in, so those
 * must outlive the subscriptions.
 */
#include "items/bag/PlayerInventory.h"

#include "core/container/Service.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::Items::Controllers {

using namespace Backend::Shared::Operations;

PlayerInventory::PlayerInventory(PlayerEquipmentController& playerEquipmentController,
                                 Network::IBackendService& backendService,
                                 Backend::Shared::Services::Inventory::PlayerInventoryService& playerInventoryService,
                                 const Backend::Shared::Services::Inventory::StartItemsService& startItemsService,
                                 Notifications::NotificationsService& notificationsService,
                                 Use::ItemsUseController& itemsUseController, const Player::HeroFeatures& heroFeatures,
                                 const PlayerInventoryConfig& playerInventoryConfig, const ItemsService& itemsService) {
  playerEquipmentController.RefreshStartItems();
  itemsUseController.ItemUsed.Subscribe(_subscriptions, [&backendService](const ItemInstance& item) {
    backendService.ProcessSharedOperation(UseItemOperation{item.ItemId()});
  });
  playerInventoryService.ItemTakeFailed.Subscribe(_subscriptions, [&notificationsService, &playerInventoryConfig] {
    Sounds::PlayInterfaceSound("Sounds/Refuse");
    notificationsService.ShowNotification(playerInventoryConfig.TakeFailedLocalizationKey);
  });
  playerInventoryService.PaymentFailed.Subscribe(
      _subscriptions, [&notificationsService, &itemsService](const List<Text>& shortage) {
        // Joins the missing item types by name: two types called Wood and Iron give "Wood, Iron",
        // with no comma before the first.
        std::string names;
        for (const Text& itemType : shortage)
          names += (names.empty() ? "" : ", ") + itemsService.GetItemName(itemType).Value();
        Sounds::PlayInterfaceSound("Sounds/Refuse");
        notificationsService.ShowNotificationAbout("inventory.notEnough", names);
      });
  // The position parameter is generic so that one handler fits both controllers, whatever position
  // type each event passes.
  auto onRoomMade = [&heroFeatures](const ItemInstance&, const auto&) { heroFeatures.RoomMade.Raise(); };
  playerInventoryService.GridController().ItemRemoved.Subscribe(_subscriptions, onRoomMade);
  playerInventoryService.BeltController().ItemRemoved.Subscribe(_subscriptions, onRoomMade);
  // Sent last, when the handlers above are in place for anything the operation sets off. The check
  // keeps a hero who already has his start items from asking again.
  if (!startItemsService.StartItemsReceived()) backendService.ProcessSharedOperation(ReceiveStartItemsOperation());
}

}  // namespace Features::Items::Controllers

template struct Core::Service<Features::Items::Controllers::PlayerInventory>;
