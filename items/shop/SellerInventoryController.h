#pragma once
#include "items/drag/IInventory.h"
#include "shared/data/Components.h"

namespace Features::Items::Controllers {

/// A page of a merchant's goods as a drag target: it accepts any sellable item, on any cell.
class SellerInventoryController : public IInventory {
public:
  /// A page without goods takes nothing.
  explicit SellerInventoryController(bool hasGoods) : _hasGoods(hasGoods) {}

  bool CheckOccupied(const IInventory& source, const InventoryPosition&, const ItemInstance& item) const override {
    using namespace Network::Shared::Configs::Items::Components;
    return !_hasGoods || dynamic_cast<const SellerInventoryController*>(&source) ||
           item.GetComponent<NotSellableComponent>() || !item.GetComponent<SellPriceComponent>();
  }
  std::optional<ItemInstance> SwapAvailable(const InventoryPosition&, const ItemInstance&) const override { return {}; }
  bool StackAvailable(const InventoryPosition&, const ItemInstance&) const override { return false; }

private:
  bool _hasGoods;
};

}  // namespace Features::Items::Controllers
