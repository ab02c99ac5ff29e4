/*
 * Fills an item's picture from the item and a data provider: icon, rarity tints, size and count.
 * InventoryItemWidget extends this Setup and uses CountCells too.
 */
#include "ui/items/InventoryItemDragWidget.h"

#include "core/helpers/AMath.h"
#include "engine/scene/PartField.h"
#include "shared/rules/inventory/InventoryPositions.h"

namespace Features::Items::Views {

DESCRIBE(InventoryItemDragWidget)

Vector2Int CountCells(const ItemInstance& item) {
  auto cells = Backend::Shared::Services::Inventory::CountCells(item);
  return {cells.x, cells.y};
}

void InventoryItemDragWidget::Setup(const ItemInstance& item, const IItemDataProvider& itemDataProvider) {
  _icon->Picture = itemDataProvider.GetItemIcon(item);
  _icon->GetObject().SetActive(bool(_icon->Picture));
  auto [base, highlight] = itemDataProvider.GetRarityColors(item.Rarity());
  // Only the colour changes; the transparency set on the image stays.
  _rarityColorBase->Tint = base.WithAlpha(_rarityColorBase->Tint.A);
  _rarityColorHighlight->Tint = highlight.WithAlpha(_rarityColorHighlight->Tint.A);

  // An item of 2 by 3 cells at the default 84 becomes 168 by 252.
  Vector2 size = Vector2(CountCells(item)) * _cellSize;
  GetRect().SetSize(size);
  // The layout element gets the same size, so that a surrounding layout asks for what the
  // rectangle has.
  _layoutElement->MinSize = _layoutElement->PreferredSize = size;
  UpdateCount(item.Count());
}

void InventoryItemDragWidget::UpdateCount(int64_t count) {
  _count->Text = Core::AMath::FormatToShort(count);
  _count->GetObject().SetActive(count > 1);
}

}  // namespace Features::Items::Views
