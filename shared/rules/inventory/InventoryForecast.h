#pragma once
#include "shared/rules/inventory/ItemsService.h"

namespace Backend::Shared::Services::Inventory {

class PlayerInventoryService;

/// Checks that all items of an operation will fit, before the operation changes anything or takes payment:
///
///   InventoryForecast forecast(_playerInventoryService, _itemsService);
///   forecast.RemoveItemTypes(price.ItemType, price.Count);
///   if (!forecast.TryAddItemsOfType(reward.ItemType, reward.Count)) return;
///
/// The places that it finds stay reserved until it is destroyed.
class InventoryForecast {
public:
  InventoryForecast(PlayerInventoryService& playerInventoryService, const ItemsService& itemsService)
      : _player(playerInventoryService), _itemsService(itemsService) {}
  ~InventoryForecast();
  InventoryForecast(const InventoryForecast&) = delete;
  InventoryForecast& operator=(const InventoryForecast&) = delete;

  /// Assumes that these items are removed first, which frees their places.
  void RemoveItemTypes(const Text& itemTypeId, int64_t count);
  void RemoveItem(const ItemInstance& item) { _removed.push_back(item); }

  /// Whether new items of the type would all fit, joining their stack if there is one.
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
