/*
 * Decides what a unit can wear and where. FindFitting checks the item against the slot type and
 * the unit, CountSlots gives the number of slots of a type, and IsTaken checks a slot against worn
 * items and reservations. A two-handed item is stored once, in one slot, with the other hand as
 * its SecondEquipmentType, so the methods that add or reserve must fill in that field for the
 * other hand to be blocked.
 */
#include "shared/rules/inventory/EquipmentInventoryController.h"

#include "shared/rules/inventory/InventoryPositions.h"
#include "shared/rules/Lookup.h"

namespace Backend::Shared::Services::Inventory::Controllers {

namespace {

bool IsHand(EquipmentType type) { return type == EquipmentType::Weapon || type == EquipmentType::Shield; }

/// The other slot that the item takes as well.
EquipmentType GetSecondType(EquipmentType type, const EquipmentComponent& component) {
  // A two-handed item placed as a weapon also takes the shield's slot, and one placed as a shield
  // takes the weapon's.
  if (!component.TwoHanded) return EquipmentType::None;
  return type == EquipmentType::Weapon ? EquipmentType::Shield : EquipmentType::Weapon;
}

}  // namespace

// The list of slot counts is kept by reference and must outlive the controller.
EquipmentInventoryController::EquipmentInventoryController(const ItemsService& itemsService,
                                                           EquipmentInventory& equipmentInventory,
                                                           OperationCallbacksQueue& operationCallbacksQueue,
                                                           const List<EquipmentSlotConfig>& equipmentSlotsCount,
                                                           bool female)
    : ItemAdded(operationCallbacksQueue),
      ItemRemoved(operationCallbacksQueue),
      _equipmentSlotsCount(equipmentSlotsCount),
      _female(female),
      _items(itemsService, equipmentInventory.Items) {}

bool EquipmentInventoryController::CheckOccupied(const InventoryPosition& position, const ItemInstance& item) const {
  const EquipmentInventoryPosition& slot = AsEquipmentPosition(position);
  // An index beyond the configured count is reported as occupied. With a count of 2, only the
  // indexes 0 and 1 pass.
  if (slot.Index < 0 || slot.Index >= CountSlots(slot.EquipmentType)) return true;
  const EquipmentComponent* component = FindFitting(item, slot.EquipmentType);
  return !component || IsTaken(slot, *component, {});
}

// Returns the worn item that would make way for the new one, or nothing if the exchange is
// impossible. For a two-handed weapon, a worn sword is returned if the shield's slot is empty, but
// nothing if a shield is worn too.
std::optional<ItemInstance> EquipmentInventoryController::SwapAvailable(const InventoryPosition& position,
                                                                        const ItemInstance& item) const {
  const EquipmentInventoryPosition& slot = AsEquipmentPosition(position);
  const EquipmentComponent* component = FindFitting(item, slot.EquipmentType);
  std::optional<ItemInstance> worn = _items.FindAt(position);
  if (!component || !worn) return {};
  if (!component->TwoHanded) return worn;

  // The item needs the other hand too, and only one item can be exchanged for it.
  EquipmentType otherHand = GetSecondType(slot.EquipmentType, *component);
  // Only the main type is compared. A worn two-handed weapon has the other hand as its second
  // type, so it does not prevent its own exchange.
  auto takesOtherHand = [&](const EquipmentInventoryPosition& taken) { return taken.EquipmentType == otherHand; };
  for (const ItemInstance& other : Items())
    if (auto* taken = other.Position().As<EquipmentInventoryPosition>(); taken && takesOtherHand(*taken)) return {};
  // A reservation for the other hand rules out the swap just as a worn item does.
  if (std::ranges::any_of(_allocatedPositions, takesOtherHand)) return {};
  return worn;
}

// The position is copied so that the second type can be set from the item itself; the caller need
// not know it. An item that cannot be worn throws before anything is stored or queued.
void EquipmentInventoryController::AddItem(const InventoryPosition& position, const ItemInstance& item) {
  EquipmentInventoryPosition slot = AsEquipmentPosition(position);
  auto* component = item.GetComponent<EquipmentComponent>();
  if (!component) throw std::invalid_argument(fmt::format("item {} cannot be worn", item.ItemId()));
  slot.SecondEquipmentType = GetSecondType(slot.EquipmentType, *component);
  _items.Add(item, slot);
  ItemAdded.Enqueue(item, slot);
}

bool EquipmentInventoryController::RemoveItem(const InventoryPosition& position, const ItemInstance& item) {
  const EquipmentInventoryPosition& slot = AsEquipmentPosition(position);
  if (!_items.Remove(item)) return false;
  ItemRemoved.Enqueue(item, slot);
  return true;
}

// Unlike the belt, this queues no callback.
void EquipmentInventoryController::ChangeCount(int64_t count, const ItemInstance& item) { item.Data->Count = count; }

// AcceptableSlots is tried in its own order, so the first type listed is preferred, and within a
// type the lowest index. If a type has two slots and index 0 is worn, the result is index 1.
InventoryPosition EquipmentInventoryController::FindFreeSpace(const ItemInstance& item,
                                                              std::span<const ItemInstance> excludedItems) const {
  auto* component = item.GetComponent<EquipmentComponent>();
  if (!component) return {};
  for (EquipmentType type : component->AcceptableSlots) {
    // The type is acceptable by definition here, so this rejects items that do not suit the unit.
    if (!FindFitting(item, type)) continue;
    for (int32_t index = 0; index < CountSlots(type); index++) {
      EquipmentInventoryPosition slot(type, GetSecondType(type, *component), index);
      if (!IsTaken(slot, *component, excludedItems)) return slot;
    }
  }
  return {};
}

bool EquipmentInventoryController::TryAllocateFreeSpace(const ItemInstance& item,
                                                        std::span<const ItemInstance> excludedItems) {
  InventoryPosition position = FindFreeSpace(item, excludedItems);
  if (position.IsNone()) return false;
  // The position from FindFreeSpace already carries the second type, so a two-handed item reserves
  // both hands.
  _allocatedPositions.push_back(AsEquipmentPosition(position));
  return true;
}

void EquipmentInventoryController::AllocateSpace(const InventoryPosition& position, const ItemInstance& item) {
  EquipmentInventoryPosition slot = AsEquipmentPosition(position);
  // Without the second type, the reservation would leave the other hand open to the next item.
  if (auto* component = item.GetComponent<EquipmentComponent>())
    slot.SecondEquipmentType = GetSecondType(slot.EquipmentType, *component);
  _allocatedPositions.push_back(slot);
}

const EquipmentComponent* EquipmentInventoryController::FindFitting(const ItemInstance& item,
                                                                    EquipmentType type) const {
  auto* component = item.GetComponent<EquipmentComponent>();
  if (!component || std::ranges::find(component->AcceptableSlots, type) == component->AcceptableSlots.end())
    return nullptr;
  // An item without a value for Female suits every unit, since value_or then returns the unit's
  // own value. With a value, it must match: true on a unit with false gives null.
  return component->Female.value_or(_female) == _female ? component : nullptr;
}

bool EquipmentInventoryController::IsTaken(const EquipmentInventoryPosition& position,
                                           const EquipmentComponent& component,
                                           std::span<const ItemInstance> excludedItems) const {
  // Tells whether a taken position rules out the wanted one. The same test serves worn items and
  // reservations.
  auto blocks = [&](const EquipmentInventoryPosition& taken) {
    if (taken.EquipmentType == position.EquipmentType && taken.Index == position.Index) return true;
    // The other hand of a two-handed item: with such a weapon worn, a shield finds its slot taken
    // although no item is stored there.
    if (taken.SecondEquipmentType == position.EquipmentType) return true;
    // The reverse case: a two-handed item needs both hands, so a worn shield blocks it even when
    // the weapon's slot is empty.
    return component.TwoHanded && (IsHand(taken.EquipmentType) || IsHand(taken.SecondEquipmentType));
  };
  for (const ItemInstance& item : Items())
    if (auto* taken = item.Position().As<EquipmentInventoryPosition>();
        taken && !Contains(excludedItems, item) && blocks(*taken))
      return true;
  // Reservations block regardless of the excluded items, which only apply to what is worn.
  return std::ranges::any_of(_allocatedPositions, blocks);
}

// A type that the configuration does not mention has one slot. To have none, it must be listed
// with a count of 0.
int32_t EquipmentInventoryController::CountSlots(EquipmentType type) const {
  auto* slots = Find(_equipmentSlotsCount, &EquipmentSlotConfig::EquipmentType, type);
  return slots ? slots->Count : 1;
}

}  // namespace Backend::Shared::Services::Inventory::Controllers
