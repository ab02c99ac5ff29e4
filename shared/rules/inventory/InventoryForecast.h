#pragma once
#include "shared/rules/inventory/ItemsService.h"

namespace Backend::Shared::Services::Inventory {

class PlayerInventoryService;

/// Finds out whether everything that an operation brings will fit, before the operation changes anything or takes the
/// hero's money:
///
///   InventoryForecast forecast(_playerInventoryService, _itemsService);
///   forecast.RemoveItemTypes(price.ItemType, price.Count);
///   if (!forecast.TryAddItemsOfType(reward.ItemType, reward.Count)) return;
///
/// The places that it finds are reserved until it goes.
class InventoryForecast {
public:
  InventoryForecast(PlayerInventoryService& playerInventoryService, const ItemsService& itemsService)
      : _player(playerInventoryService), _itemsService(itemsService) {}
  ~InventoryForecast();
  InventoryForecast(const InventoryForecast&) = delete;
  InventoryForecast& operator=(const InventoryForecast&) = delete;

  /// Counts on these leaving first, which frees their places.
  void RemoveItemTypes(const Text& itemTypeId, int64_t count);
  void RemoveItem(const ItemInstance& item) { _removed.push_back(item); }

  /// Whether new items of the type would all be taken, joining their stack if there is one.
  bool TryAddItemsOfType(const Text& itemTypeId, int64_t count);

  /// Whether new items of the type would join their stack or may lie at this place.
  bool TryAddToSlot(const Text& itemTypeId, int64_t count, const InventoryPosition& position);

  /// Whether this item would join its stack or find a place.
  bool TryAdd(const ItemInstance& item);

  /// Whether there is a place for this item alone.
  bool TryReserve(const ItemInstance& item);

private:
  bool JoinsStack(const ItemInstance& item) const;

  PlayerInventoryService& _player;
  const ItemsService& _itemsService;
  std::vector<ItemInstance> _removed;
  std::set<Text> _newStacks;
};

}  // namespace Backend::Shared::Services::Inventory
