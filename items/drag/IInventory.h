#pragma once
#include "shared/data/Items.h"

namespace Features::Items::Controllers {

using Network::Shared::Configs::Items::ItemInstance;
using Network::Shared::Configs::Items::Positions::InventoryPosition;

/// A place for things, as drag and drop asks it whether one may lie there.
class IInventory {
public:
  virtual ~IInventory() = default;

  /// Whether the item, which comes from the source, cannot be put there.
  virtual bool CheckOccupied(const IInventory& source, const InventoryPosition& position,
                             const ItemInstance& item) const = 0;
  /// The item that lies there, when the given one could take its place in exchange.
  virtual std::optional<ItemInstance> SwapAvailable(const InventoryPosition& position,
                                                    const ItemInstance& item) const = 0;
  /// Whether the item would join the stack that lies there.
  virtual bool StackAvailable(const InventoryPosition& position, const ItemInstance& item) const = 0;
};

}  // namespace Features::Items::Controllers
