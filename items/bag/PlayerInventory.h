#pragma once
#include "backend/IBackendService.h"
#include "items/equipment/PlayerEquipmentController.h"
#include "items/ItemsService.h"
#include "items/use/ItemsUseController.h"
#include "shared/rules/inventory/StartItemsService.h"
#include "ui/notifications/NotificationsService.h"
#include "units/interaction/HeroFeatures.h"

namespace Features::Items::Controllers {

/// Connects the hero's inventory to the scene: applies his equipment, gives a new hero his start items, consumes used
/// items, and shows a notification when he has no room for an item or can't pay a price.
class PlayerInventory {
public:
  using PlayerInventoryConfig = Network::Shared::Configs::Inventory::PlayerInventoryConfig;

  PlayerInventory(PlayerEquipmentController& playerEquipmentController, Network::IBackendService& backendService,
                  Backend::Shared::Services::Inventory::PlayerInventoryService& playerInventoryService,
                  const Backend::Shared::Services::Inventory::StartItemsService& startItemsService,
                  Notifications::NotificationsService& notificationsService,
                  Use::ItemsUseController& itemsUseController, const Player::HeroFeatures& heroFeatures,
                  const PlayerInventoryConfig& playerInventoryConfig, const ItemsService& itemsService);

private:
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Controllers
