/*
 * Attaches a price tag to a merchant tile. The price source is dereferenced here, so
 * SetupShopSource has to come first.
 */
#include "items/shop/ShopGridInventoryView.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Features::Items::Views {

DESCRIBE(ShopGridInventoryView)

void ShopGridInventoryView::SetupWidget(const ItemInstance& item, InventoryItemWidget& tile) {
  Instantiate(*_priceWidgetTemplate, tile.GetTransform()).Setup(item, *_shopItemDataProvider);
}

}  // namespace Features::Items::Views
