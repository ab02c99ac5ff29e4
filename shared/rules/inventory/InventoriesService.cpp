/*
 * Carries out a drag: it finds the source inventory by unit and kind of position, then drops the
 * item on the ground, moves it, or swaps it with the item in its way. The checks come before the
 * first removal, so a refused move changes nothing. A world inventory has to be registered before
 * an item can be dropped.
 */
#include "shared/rules/inventory/InventoriesService.h"

#include "core/container/Service.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Inventory {

using namespace Controllers;

InventoriesService::InventoriesService(SharedContext& sharedContext) : Handles(sharedContext) {}

void InventoriesService::RegisterUnitInventory(const Text& unitId,
                                               IInventorySharedController& inventorySharedController) {
  // Only the pointer is kept, so the controller must outlive its registration.
  _unitsInventories[unitId].push_back(&inventorySharedController);
}

void InventoriesService::RegisterWorldInventory(WorldInventoryController& worldInventory,
                                                OperationCallback<Text>& itemDropped) {
  _worldInventory = &worldInventory;
  _itemDropped = &itemDropped;
}

IInventorySharedController* InventoriesService::GetInventoryController(
    const Text& unitId, const InventoryPosition& inventoryPosition) const {
  auto unit = _unitsInventories.find(unitId);
  if (unit == _unitsInventories.end()) return nullptr;
  // The first registered inventory that uses this kind of position wins.
  auto found = std::ranges::find_if(unit->second, [&](auto* inventory) { return inventory->Has(inventoryPosition); });
  return found == unit->second.end() ? nullptr : *found;
}

IInventorySharedController& InventoriesService::GetInventory(const Text& unitId,
                                                             const InventoryPosition& position) const {
  if (auto* inventory = GetInventoryController(unitId, position)) return *inventory;
  throw std::out_of_range(fmt::format("unit {} has no such inventory", unitId));
}

void InventoriesService::Process(const DragItemOperation& operation, DateTime) {
  const InventoryPosition& start = operation.StartPosition;
  const InventoryPosition& end = operation.EndPosition;
  IInventorySharedController& source = GetInventory(operation.StartUnit, start);
  auto found = std::ranges::find_if(source.Items(), [&](auto& item) { return item.Position() == start; });
  if (found == source.Items().end() || (start == end && operation.StartUnit == operation.EndUnit)) return;
  // A copy, because found points into the source's own list, which RemoveItem changes.
  ItemInstance item = *found;

  // The ground belongs to no unit, so EndUnit plays no part in a drop.
  if (end.As<DropPosition>()) {
    source.RemoveItem(start, item);
    _worldInventory->AddItem(end, item);
    _itemDropped->Enqueue(item.ItemId());
    return;
  }

  IInventorySharedController& target = GetInventory(operation.EndUnit, end);
  if (!target.CheckOccupied(end, item)) {
    // Source and target may be the same inventory, where removing after adding could take the
    // moved item out again.
    source.RemoveItem(start, item);
    target.AddItem(end, item);
    return;
  }

  // The place is taken, so the two items have to suit each other's places.
  std::optional<ItemInstance> other = target.SwapAvailable(end, item);
  if (!other || !source.SwapAvailable(start, *other)) return;
  // Both items leave before either is added, so neither stands in the other's way.
  target.RemoveItem(other->Position(), *other);
  source.RemoveItem(start, item);
  source.AddItem(start, *other);
  target.AddItem(end, item);
}

}  // namespace Backend::Shared::Services::Inventory

template struct Core::Service<Backend::Shared::Services::Inventory::InventoriesService>;
