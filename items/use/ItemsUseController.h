#pragma once
#include "items/use/IUseSubController.h"

namespace Features::Items::Use {

/// Lets the hero drink, read and open what he taps. Each kind of use joins in its constructor, and the first one that
/// has an answer counts.
class ItemsUseController {
public:
  /// An item was used: whoever keeps it takes it away.
  Event<ItemInstance> ItemUsed;

  void RegisterInventory(IUseSubController& subController);
  void UnregisterInventory(IUseSubController& subController);

  /// The kind of use ends with whoever brings it.
  void RegisterController(IItemUseController& controller) { _controllers.push_back(&controller); }

  /// What cannot be used now stays as it is, without a word.
  void UseItem(const ItemInstance& item);

private:
  std::vector<IItemUseController*> _controllers;
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Use
