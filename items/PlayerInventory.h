#pragma once
#include "backend/IBackendService.h"
#include "items/PlayerEquipmentController.h"
#include "shared/rules/inventory/StartItemsService.h"
#include "ui/notifications/NotificationsService.h"

namespace Features::Items::Controllers {

/// The hero's belongings, as the player meets them: he comes to each scene with what he wears, a new hero finds his
/// first things, and whoever cannot take something hears why.
class PlayerInventory {
public:
  using PlayerInventoryConfig = Network::Shared::Configs::Inventory::PlayerInventoryConfig;

  PlayerInventory(PlayerEquipmentController& playerEquipmentController, Network::IBackendService& backendService,
                  Backend::Shared::Services::Inventory::PlayerInventoryService& playerInventoryService,
                  const Backend::Shared::Services::Inventory::StartItemsService& startItemsService,
                  Notifications::NotificationsService& notificationsService,
                  const PlayerInventoryConfig& playerInventoryConfig);

  /// Picks up something that lies in the world.
  void TakeItem(const Text& itemId);

private:
  Network::IBackendService& _backendService;
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Controllers
