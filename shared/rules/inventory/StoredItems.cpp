/*
 * Keeps the profile's records and the instances made over them in step: adding and removing change
 * both lists, while a merge changes only the count in a record that both share. Stacks are matched
 * by item type, removals by the record itself.
 */
#include "shared/rules/inventory/StoredItems.h"

#include "shared/data/KnownValues.h"
#include "shared/rules/Numbers.h"

namespace Backend::Shared::Services::Inventory::Controllers {

StoredItems::StoredItems(const ItemsService& itemsService, Records& records) : _records(records) {
  if (_records.IsNone()) _records = Records();
  // Must precede the loop, which dereferences each record.
  erase_if(_records, [](auto& record) { return !record; });
  // An item whose position is unknown stays in the profile, but has no instance, so nobody sees it.
  for (auto& record : _records)
    if (IsKnown(record->Position)) _items.push_back(itemsService.CreateItemInstance(record));
}

void StoredItems::Add(const ItemInstance& item, const InventoryPosition& position) {
  item.Data->Position = position;
  _records.push_back(item.Data);
  _items.push_back(item);
}

bool StoredItems::Remove(const ItemInstance& item) {
  auto instance = std::ranges::find(_items, item.Data, &ItemInstance::Data);
  if (instance == _items.end()) return false;
  // The record is searched for separately, as records of unknown position shift the indices: with
  // records A, X, B and X unknown, B is at 2 here but at 1 in _items. The instance goes last,
  // since the argument may refer to it.
  _records.erase(std::ranges::find(_records, item.Data));
  _items.erase(instance);
  return true;
}

std::optional<ItemInstance> StoredItems::FindStack(const ItemInstance& item) const {
  if (item.ItemTypeId().IsNone() || !item.GetComponent<StackableComponent>()) return {};
  for (auto& other : _items)
    if (other.ItemTypeId() == item.ItemTypeId()) return other;
  return {};
}

// The item itself is not stored; without a stack nothing changes and the result is empty.
std::optional<ItemInstance> StoredItems::Merge(const ItemInstance& item) {
  std::optional<ItemInstance> stack = FindStack(item);
  if (stack) stack->Data->Count = AddSaturated(stack->Count(), item.Count());
  return stack;
}

std::optional<ItemInstance> StoredItems::FindAt(const InventoryPosition& position) const {
  for (auto& item : _items)
    if (item.Position() == position) return item;
  return {};
}

bool StoredItems::StackAvailable(const InventoryPosition& position, const ItemInstance& item) const {
  if (!item.GetComponent<StackableComponent>()) return false;
  std::optional<ItemInstance> there = FindAt(position);
  return there && there->ItemTypeId() == item.ItemTypeId();
}

}  // namespace Backend::Shared::Services::Inventory::Controllers
