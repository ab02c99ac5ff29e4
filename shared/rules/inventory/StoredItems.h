#pragma once
#include "engine/base/List.h"
#include "shared/rules/inventory/ItemsService.h"

namespace Backend::Shared::Services::Inventory::Controllers {

inline bool Contains(std::span<const ItemInstance> items, const ItemInstance& item) {
  return std::ranges::find(items, item) != items.end();
}

/// The items of one inventory, kept twice in the same order: as the profile stores them, and as instances over the same
/// records.
class StoredItems {
public:
  using Records = List<std::shared_ptr<ItemInstanceData>>;

  StoredItems(const ItemsService& itemsService, Records& records);

  const std::vector<ItemInstance>& All() const { return _items; }

  void Add(const ItemInstance& item, const InventoryPosition& position);
  bool Remove(const ItemInstance& item);

  /// The stack that a stackable item would join.
  std::optional<ItemInstance> FindStack(const ItemInstance& item) const;

  /// Merges the item into its stack, if there is one, and returns that stack.
  std::optional<ItemInstance> Merge(const ItemInstance& item);

  /// The first item at exactly this position.
  std::optional<ItemInstance> FindAt(const InventoryPosition& position) const;

  /// Whether a stackable item would join what lies at the position.
  bool StackAvailable(const InventoryPosition& position, const ItemInstance& item) const;

private:
  Records& _records;
  std::vector<ItemInstance> _items;
};

}  // namespace Backend::Shared::Services::Inventory::Controllers
