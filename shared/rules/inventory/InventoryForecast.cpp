/*
 * Plays through removals and additions without touching the stored items. Removals are only
 * listed, while additions reserve places in the player's inventories as if the listed items were
 * gone. Removals therefore have to be declared before the additions that need their room.
 */
#include "shared/rules/inventory/InventoryForecast.h"

#include "shared/rules/inventory/PlayerInventoryService.h"

namespace Backend::Shared::Services::Inventory {

using Controllers::Contains;

InventoryForecast::~InventoryForecast() {
  // This clears all reservations in these inventories, not just those made here, so forecasts for
  // one player must not overlap.
  for (auto* inventory : _player.Inventories()) inventory->FreeAllAllocatedSpace();
}

void InventoryForecast::RemoveItemTypes(const Text& itemTypeId, int64_t count) {
  for (const ItemInstance& item : _player.InventoryItems()) {
    if (item.ItemTypeId() != itemTypeId || Contains(_removed, item)) continue;
    // A stack that is only partly used up keeps its place. Removing 5 from counts of 3 and 4 lists
    // the first, leaves 2 and stops at the second.
    if (item.Count() > count) return;
    _removed.push_back(item);
    count -= std::max<int64_t>(item.Count(), 0);
  }
}

bool InventoryForecast::TryAddItemsOfType(const Text& itemTypeId, int64_t count) {
  // The probe is given no id, so checking does not advance the id counter.
  ItemInstance item = _itemsService.CreateItemInstance(nullptr, itemTypeId, 1);
  // A stack takes one place whatever its count.
  if (_itemsService.IsStackable(itemTypeId)) return TryAdd(item);
  for (int64_t i = 0; i < count; i++)
    if (!TryAdd(item)) return false;
  return true;
}

bool InventoryForecast::TryAddToSlot(const Text& itemTypeId, int64_t count, const InventoryPosition& position) {
  ItemInstance item = _itemsService.CreateItemInstance(nullptr, itemTypeId, count);
  if (JoinsStack(item)) return true;
  _newStacks.insert(itemTypeId);
  auto* inventory = _player.FindInventoryWith(position);
  if (!inventory || inventory->CheckOccupied(position, item)) return false;
  inventory->AllocateSpace(position, item);
  return true;
}

bool InventoryForecast::TryAdd(const ItemInstance& item) {
  if (JoinsStack(item)) return true;
  // Later items of this type then join this stack instead of reserving another place.
  if (item.GetComponent<StackableComponent>()) _newStacks.insert(item.ItemTypeId());
  return TryReserve(item);
}

bool InventoryForecast::TryReserve(const ItemInstance& item) {
  // The first inventory with room ends the chain, so at most one place is reserved.
  return _player.EquipmentController().TryAllocateFreeSpace(item, _removed) ||
         _player.BeltController().TryAllocateFreeSpace(item, _removed) ||
         _player.GridController().TryAllocateFreeSpace(item, _removed);
}

bool InventoryForecast::JoinsStack(const ItemInstance& item) const {
  if (!item.GetComponent<StackableComponent>()) return false;
  if (_newStacks.contains(item.ItemTypeId())) return true;
  return std::ranges::any_of(_player.InventoryItems(), [&](const ItemInstance& other) {
    return other.ItemTypeId() == item.ItemTypeId() && !Contains(_removed, other);
  });
}

}  // namespace Backend::Shared::Services::Inventory
