/*
 * Passes the questions of drag and drop on to a shared inventory and returns its answers
 * unchanged.
 */
#pragma once
#include "items/drag/IInventory.h"
#include "shared/rules/inventory/IInventoryController.h"

namespace Features::Items::Controllers {

/// Adapts one of the shared inventories (a bag, a belt, a unit's equipment) to IInventory.
class InventoryController : public IInventory {
public:
  using IInventoryController = Backend::Shared::Services::Inventory::Controllers::IInventoryController;

  // Keeps a reference, not a copy, so answers reflect the inventory's current contents and the
  // inventory must outlive this adapter.
  explicit InventoryController(const IInventoryController& inventory) : _inventory(inventory) {}

  // The source is left out: the shared inventory judges by position and item alone, wherever the
  // item comes from.
  bool CheckOccupied(const IInventory&, const InventoryPosition& position, const ItemInstance& item) const override {
    return _inventory.CheckOccupied(position, item);
  }
  std::optional<ItemInstance> SwapAvailable(const InventoryPosition& position,
                                            const ItemInstance& item) const override {
    return _inventory.SwapAvailable(position, item);
  }
  bool StackAvailable(const InventoryPosition& position, const ItemInstance& item) const override {
    return _inventory.StackAvailable(position, item);
  }

private:
  const IInventoryController& _inventory;
};

}  // namespace Features::Items::Controllers
