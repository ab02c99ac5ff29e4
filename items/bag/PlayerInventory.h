#pragma once
#include "backend/IBackendService.h"
#include "items/equipment/PlayerEquipmentController.h"
#include "items/use/ItemsUseController.h"
#include "shared/rules/inventory/StartItemsService.h"
#include "ui/notifications/NotificationsService.h"
#include "units/interaction/HeroFeatures.h"

namespace Features::Items::Controllers {

/// The hero's belongings, as the player meets them: he comes to each scene with what he wears, a new hero finds his
/// first things, what he drinks is gone, and whoever cannot take something hears why.
class PlayerInventory {
public:
  using PlayerInventoryConfig = Network::Shared::Configs::Inventory::PlayerInventoryConfig;

  PlayerInventory(PlayerEquipmentController& playerEquipmentController, Network::IBackendService& backendService,
                  Backend::Shared::Services::Inventory::PlayerInventoryService& playerInventoryService,
                  const Backend::Shared::Services::Inventory::StartItemsService& startItemsService,
                  Notifications::NotificationsService& notificationsService,
                  Use::ItemsUseController& itemsUseController, const Player::HeroFeatures& heroFeatures,
                  const PlayerInventoryConfig& playerInventoryConfig);

private:
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Controllers
