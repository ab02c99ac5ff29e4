/*
 * Manages the belt's slots, where an item occupies one slot and equal items can merge into a
 * stack. A slot is taken if an item sits in it or if it is reserved, and IsTaken combines both for
 * the other methods. Reservations live only in this object, while the items are kept through
 * StoredItems. Additions, removals and count changes queue callbacks for the client.
 */
#include "shared/rules/inventory/BeltInventoryController.h"

#include "shared/rules/inventory/InventoryPositions.h"
#include "shared/rules/Lookup.h"

namespace Backend::Shared::Services::Inventory::Controllers {

// The length of the reservation list is also the belt's size. A negative BeltSize becomes 0, as
// casting it to size_t would give a huge length.
BeltInventoryController::BeltInventoryController(const ItemsService& itemsService, BeltInventory& beltInventory,
                                                 OperationCallbacksQueue& operationCallbacksQueue,
                                                 const PlayerInventoryConfig& playerInventoryConfig)
    : ItemAdded(operationCallbacksQueue),
      ItemRemoved(operationCallbacksQueue),
      ItemCountUpdated(operationCallbacksQueue),
      _items(itemsService, beltInventory.Items),
      _allocatedSlots(size_t(std::max(playerInventoryConfig.BeltSize, 0))) {}

// For an item without a BeltComponent every slot counts as occupied.
bool BeltInventoryController::CheckOccupied(const InventoryPosition& position, const ItemInstance& item) const {
  int32_t slot = AsBeltPosition(position);
  return !item.GetComponent<BeltComponent>() || IsTaken(slot, {});
}

std::optional<ItemInstance> BeltInventoryController::SwapAvailable(const InventoryPosition& position,
                                                                   const ItemInstance& item) const {
  AsBeltPosition(position);
  return item.GetComponent<BeltComponent>() ? _items.FindAt(position) : std::nullopt;
}

// Merging comes first, and then the position is not used at all: the client gets a count update
// for the stack instead of an added item.
void BeltInventoryController::AddItem(const InventoryPosition& position, const ItemInstance& item) {
  if (std::optional<ItemInstance> stack = _items.Merge(item)) {
    ItemCountUpdated.Enqueue(*stack);
    return;
  }
  BeltInventoryPosition slot{AsBeltPosition(position)};
  _items.Add(item, slot);
  ItemAdded.Enqueue(item, slot);
}

bool BeltInventoryController::RemoveItem(const InventoryPosition& position, const ItemInstance& item) {
  BeltInventoryPosition slot{AsBeltPosition(position)};
  if (!_items.Remove(item)) return false;
  ItemRemoved.Enqueue(item, slot);
  return true;
}

// Sets the count rather than adding to it. The item can be const because the count lives behind
// its Data pointer.
void BeltInventoryController::ChangeCount(int64_t count, const ItemInstance& item) {
  item.Data->Count = count;
  ItemCountUpdated.Enqueue(item);
}

InventoryPosition BeltInventoryController::FindFreeSpace(std::span<const ItemInstance> excludedItems) const {
  for (int32_t slot = 0; slot < Size(); slot++)
    if (!IsTaken(slot, excludedItems)) return BeltInventoryPosition{slot};
  return {};
}

// If a stack exists, the position stays none, which is fine because AddItem merges before it reads
// the position. So a full belt can still accept an item that stacks.
bool BeltInventoryController::AddToFreeSpace(const ItemInstance& item) {
  InventoryPosition position;
  if (!_items.FindStack(item)) {
    position = FindFreeSpace();
    if (position.IsNone()) return false;
  }
  AddItem(position, item);
  return true;
}

// Each reservation counts as taken for the next call: on an empty belt the first call reserves
// slot 0 and the second slot 1.
bool BeltInventoryController::TryAllocateFreeSpace(const ItemInstance& item,
                                                   std::span<const ItemInstance> excludedItems) {
  if (!item.GetComponent<BeltComponent>()) return false;
  InventoryPosition position = FindFreeSpace(excludedItems);
  if (position.IsNone()) return false;
  AllocateSpace(position, item);
  return true;
}

void BeltInventoryController::AllocateSpace(const InventoryPosition& position, const ItemInstance&) {
  _allocatedSlots.at(size_t(AsBeltPosition(position))) = true;
}

// Resets the values but keeps the length, since Size() depends on it; clearing the vector would
// leave a belt without slots.
void BeltInventoryController::FreeAllAllocatedSpace() { std::ranges::fill(_allocatedSlots, false); }

// Excluded items free only their own slots, not reservations. With X in slot 0 and slot 1
// reserved, excluding X makes slot 0 the first free one; otherwise it is slot 2.
bool BeltInventoryController::IsTaken(int32_t slot, std::span<const ItemInstance> excludedItems) const {
  for (const ItemInstance& item : Items())
    if (auto* taken = item.Position().As<BeltInventoryPosition>();
        taken && taken->Position == slot && !Contains(excludedItems, item))
      return true;
  // A slot number outside the belt makes at() throw std::out_of_range.
  return _allocatedSlots.at(size_t(slot));
}

}  // namespace Backend::Shared::Services::Inventory::Controllers
