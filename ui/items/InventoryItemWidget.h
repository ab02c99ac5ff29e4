#pragma once
#include "core/helpers/TaskSlot.h"
#include "engine/base/Event.h"
#include "engine/tasks/Task.h"
#include "engine/ui/controls/ScrollView.h"
#include "ui/items/InventoryItemDragWidget.h"

namespace Features::Items::Views {

/// The tile of one item. Each press becomes exactly one of a tap, a drag or a long press. In a scrolling list, a drag
/// scrolls the list.
class InventoryItemWidget : public InventoryItemDragWidget, public PressHandler, public DragHandler {
public:
  Event<> Clicked;
  /// The cell of the item under the finger, from its upper left one, the offset from the finger to the tile's middle,
  /// and the finger's id.
  Event<Vector2Int, Vector2, int> DragStart;
  /// A long press on the tile. LongClickEnded follows on release.
  Event<> LongClicked;
  Event<> LongClickEnded;

  void Setup(const ItemInstance& item, const IItemDataProvider& itemDataProvider);

  /// Receives the touches. When it is disabled, they reach what is behind the tile.
  Graphic& RaycastTarget() { return *_raycastTarget; }
  /// The upper left corner on the screen, where the item's card comes from.
  Vector3 UpperLeftCorner() { return GetRect().WorldCorners()[1]; }

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;

  RECORD(_icon, _rarityColorBase, _rarityColorHighlight, _count, _cellSize, _layoutElement, _raycastTarget,
         _longClickTime)

private:
  Task<> WaitForLongClick();

  Handle<Graphic> _raycastTarget;
  float _longClickTime = 0.5f;  // in real time, so that it works while the game is paused

  Vector2Int _size{1};
  std::optional<int> _finger;  // the one pressing the tile; others are ignored
  bool _isLongClicked = false;
  bool _isDragStarted = false;
  Handle<ScrollView> _list;  // the list that the last drag scrolls
  Core::TaskSlot _longClick;
};

}  // namespace Features::Items::Views
