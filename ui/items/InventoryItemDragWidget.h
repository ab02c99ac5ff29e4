#pragma once
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"
#include "engine/ui/layout/LayoutElement.h"
#include "ui/items/IItemDataProvider.h"

namespace Features::Items::Views {

/// An item's size in a backpack, in cells.
Vector2Int CountCells(const ItemInstance& item);

/// An item's icon, at the item's size in a backpack. Used on its own for a dragged item and on an item's card.
class InventoryItemDragWidget : public Component {
public:
  void Setup(const ItemInstance& item, const IItemDataProvider& itemDataProvider);
  /// A count of 1 is not shown.
  void UpdateCount(int64_t count);

  Engine::Image& Icon() { return *_icon; }
  RectTransform& GetRect() { return RectTransform::Of(GetObject()); }

  RECORD(_icon, _rarityColorBase, _rarityColorHighlight, _count, _cellSize, _layoutElement)

protected:
  Handle<Engine::Image> _icon;
  Handle<Engine::Image> _rarityColorBase;
  Handle<Engine::Image> _rarityColorHighlight;
  Handle<TextLabel> _count;
  float _cellSize = 84;
  Handle<LayoutElement> _layoutElement;
};

}  // namespace Features::Items::Views
