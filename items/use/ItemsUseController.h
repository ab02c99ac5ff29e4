#pragma once
#include "items/use/IUseSubController.h"

namespace Features::Items::Use {

/// Uses the items that the player taps. Each IItemUseController registers itself in its constructor; they are tried in
/// that order until one returns true.
class ItemsUseController {
public:
  /// Raised after an item was used; a subscriber removes it from the inventory.
  Event<ItemInstance> ItemUsed;

  void RegisterInventory(IUseSubController& subController);
  void UnregisterInventory(IUseSubController& subController);

  /// There is no unregistering: the controller must stay alive for as long as items can be used.
  void RegisterController(IItemUseController& controller) { _controllers.push_back(&controller); }

  /// Silently does nothing if the item cannot be used now.
  void UseItem(const ItemInstance& item);

private:
  std::vector<IItemUseController*> _controllers;
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Use
