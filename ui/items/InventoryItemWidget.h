#pragma once
#include "engine/base/Event.h"
#include "engine/tasks/Task.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/pointer/PointerEvent.h"
#include "ui/items/IItemDataProvider.h"

namespace Features::Items::Views {

/// The tile of one item, as large as the room that the item takes in a backpack.
class InventoryItemWidget : public Component, public PressHandler {
public:
  /// A finger has rested on the tile. The end comes when it goes.
  Event<> LongClicked;
  Event<> LongClickEnded;

  void Setup(const ItemInstance& item, const IItemDataProvider& itemDataProvider);
  /// A single piece shows no number.
  void UpdateCount(int64_t count);

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;

  RECORD(_icon, _rarityColorBase, _rarityColorHighlight, _count, _cellSize, _layoutElement, _longClickTime)

private:
  Task<> WaitForLongClick();

  Handle<Image> _icon;
  Handle<Image> _rarityColorBase;
  Handle<Image> _rarityColorHighlight;
  Handle<TextLabel> _count;
  float _cellSize = 84;
  Handle<LayoutElement> _layoutElement;
  float _longClickTime = 0.5f;  // by the clock on the wall: items are looked at while the game stands still, too

  bool _isLongClicked = false;
  TaskHandle _longClick;
};

}  // namespace Features::Items::Views
