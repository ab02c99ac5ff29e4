/*
 * Connects the OnUse events of registered views to the item controllers, and raises ItemUsed once
 * one of them has used the item.
 */
#include "items/use/ItemsUseController.h"

#include "core/container/Service.h"

namespace Features::Items::Use {

void ItemsUseController::RegisterInventory(IUseSubController& subController) {
  subController.OnUse.Subscribe(_subscriptions, this, &ItemsUseController::UseItem);
}

void ItemsUseController::UnregisterInventory(IUseSubController& subController) {
  subController.OnUse.Unsubscribe(this, &ItemsUseController::UseItem);
}

// Items without a UseComponent are ignored. The controllers are asked in list order and any_of
// stops at the first success, so one tap never uses an item twice.
void ItemsUseController::UseItem(const ItemInstance& item) {
  using Network::Shared::Configs::Items::Components::UseComponent;
  if (!item.GetComponent<UseComponent>()) return;
  if (std::ranges::any_of(_controllers, [&](IItemUseController* controller) { return controller->TryUse(item); }))
    ItemUsed.Raise(item);
}

}  // namespace Features::Items::Use

template struct Core::Service<Features::Items::Use::ItemsUseController>;
