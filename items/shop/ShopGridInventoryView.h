#pragma once
#include "items/bag/GridInventoryView.h"
#include "items/tiles/PriceAttachmentWidget.h"

namespace Features::Items::Views {

/// A page of a merchant's goods, each with its price.
class ShopGridInventoryView : public GridInventoryView {
public:
  /// Sets the source of the prices. Call it before Setup.
  void SetupShopSource(const IShopDataProvider& shopItemDataProvider) { _shopItemDataProvider = &shopItemDataProvider; }

  RECORD(_inventorySlotWidgetTemplate, _inventoryItemsRoot, _gridLayout, _inventoryItemWidgetTemplate,
         _priceWidgetTemplate)

protected:
  void SetupWidget(const ItemInstance& item, InventoryItemWidget& tile) override;

private:
  const PriceAttachmentWidget* _priceWidgetTemplate = nullptr;
  const IShopDataProvider* _shopItemDataProvider = nullptr;
};

}  // namespace Features::Items::Views
