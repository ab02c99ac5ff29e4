#pragma once
#include "shared/data/Items.h"
#include "shared/rules/Vocabulary.h"

namespace Backend::Shared::Services::Inventory::Controllers {

/// The read-only interface of a unit's inventory: the backpack, the equipment or the belt.
class IInventoryController {
public:
  virtual ~IInventoryController() = default;

  /// In the order in which they were added.
  virtual const std::vector<ItemInstance>& Items() const = 0;

  /// Whether this inventory uses this kind of position: grid cells, belt slots or equipment slots.
  virtual bool Has(const InventoryPosition& position) const = 0;

  /// Whether the item cannot be put there.
  virtual bool CheckOccupied(const InventoryPosition& position, const ItemInstance& item) const = 0;

  /// The item that lies there, when the given one could take its place in exchange.
  virtual std::optional<ItemInstance> SwapAvailable(const InventoryPosition& position,
                                                    const ItemInstance& item) const = 0;

  /// Whether the item would join the stack that lies there.
  virtual bool StackAvailable(const InventoryPosition& position, const ItemInstance& item) const = 0;
};

/// The mutating interface, for the shared rules. Nothing here checks that the item fits: the caller must.
class IInventorySharedController : public IInventoryController {
public:
  /// Puts the item there. A stackable item joins the first stack of its type instead, wherever that is.
  virtual void AddItem(const InventoryPosition& position, const ItemInstance& item) = 0;

  /// False when the item is not here.
  virtual bool RemoveItem(const InventoryPosition& position, const ItemInstance& item) = 0;

  virtual void ChangeCount(int64_t count, const ItemInstance& item) = 0;

  /// Reserves the place for the item until FreeAllAllocatedSpace.
  virtual void AllocateSpace(const InventoryPosition& position, const ItemInstance& item) = 0;
  virtual void FreeAllAllocatedSpace() = 0;
};

}  // namespace Backend::Shared::Services::Inventory::Controllers
