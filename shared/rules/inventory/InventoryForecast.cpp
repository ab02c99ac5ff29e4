#include "shared/rules/inventory/InventoryForecast.h"

#include "shared/rules/inventory/PlayerInventoryService.h"

namespace Backend::Shared::Services::Inventory {

using Controllers::Contains;

InventoryForecast::~InventoryForecast() {
  _player.EquipmentController().FreeAllAllocatedSpace();
  _player.BeltController().FreeAllAllocatedSpace();
  _player.GridController().FreeAllAllocatedSpace();
}

void InventoryForecast::RemoveItemTypes(const Text& itemTypeId, int64_t count) {
  for (const ItemInstance& item : _player.InventoryItems()) {
    if (item.ItemTypeId() != itemTypeId || Contains(_removed, item)) continue;
    if (item.Count() > count) return;
    _removed.push_back(item);
    count -= item.Count();
  }
}

bool InventoryForecast::TryAddItemsOfType(const Text& itemTypeId, int64_t count) {
  bool stackable = _itemsService.IsStackable(itemTypeId);
  ItemInstance item = _itemsService.CreateItemInstance(nullptr, itemTypeId, 1);
  if (stackable) {
    if (JoinsStack(item)) return true;
    _newStacks.insert(itemTypeId);
    return TryReserve(item);
  }
  for (int64_t i = 0; i < count; i++)
    if (!TryReserve(item)) return false;
  return true;
}

bool InventoryForecast::TryAddToSlot(const Text& itemTypeId, int64_t count, const InventoryPosition& position) {
  ItemInstance item = _itemsService.CreateItemInstance(nullptr, itemTypeId, count);
  if (JoinsStack(item)) return true;
  _newStacks.insert(itemTypeId);
  if (position.As<CellInventoryPosition>()) {
    if (_player.GridController().CheckOccupied(position, item)) return false;
    _player.GridController().AllocateSpace(position, item);
  } else if (position.As<EquipmentInventoryPosition>()) {
    if (_player.EquipmentController().CheckOccupied(position, item)) return false;
    _player.EquipmentController().AllocateSpace(position, item);
  } else if (position.As<BeltInventoryPosition>()) {
    if (_player.BeltController().CheckOccupied(position, item)) return false;
    _player.BeltController().AllocateSpace(position);
  } else {
    return false;
  }
  return true;
}

bool InventoryForecast::TryReserve(const ItemInstance& item) {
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
