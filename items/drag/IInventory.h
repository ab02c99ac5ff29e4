#pragma once
#include "shared/data/Items.h"

namespace Features::Items::Controllers {

using Network::Shared::Configs::Items::ItemInstance;
using Network::Shared::Configs::Items::Positions::InventoryPosition;

/// An item container as drag and drop sees it: it answers whether an item may go to a position.
class IInventory {
public:
  virtual ~IInventory() = default;

  /// Whether the item, which comes from the source, cannot be put there.
  virtual bool CheckOccupied(const IInventory& source, const InventoryPosition& position,
                             const ItemInstance& item) const = 0;
  /// The item at the position, if the given one could be swapped with it.
  virtual std::optional<ItemInstance> SwapAvailable(const InventoryPosition& position,
                                                    const ItemInstance& item) const = 0;
  /// Whether the item would join the stack that lies there.
  virtual bool StackAvailable(const InventoryPosition& position, const ItemInstance& item) const = 0;
};

}  // namespace Features::Items::Controllers
