/*
 * Turns the pointer events on a tile into a tap, a drag or a long press. OnPointerDown claims the
 * finger and starts the timer, OnBeginDrag stops it, and OnPointerUp frees the finger and reports
 * the outcome.
 */
#include "ui/items/InventoryItemWidget.h"

#include "engine/scene/PartField.h"

namespace Features::Items::Views {

DESCRIBE(InventoryItemWidget)

void InventoryItemWidget::Setup(const ItemInstance& item, const IItemDataProvider& itemDataProvider) {
  InventoryItemDragWidget::Setup(item, itemDataProvider);
  _size = CountCells(item);
}

void InventoryItemWidget::OnPointerDown(const PointerEvent& event) {
  if (_finger) return;
  _finger = event.Finger;
  _longClick.Start(TasksWhileActive(), [this] { return WaitForLongClick(); });
}

Task<> InventoryItemWidget::WaitForLongClick() {
  co_await RealDelay(_longClickTime);
  _isLongClicked = true;
  LongClicked.RaiseGuarded("long press");
}

void InventoryItemWidget::OnBeginDrag(const PointerEvent& event) {
  // Once the long press has fired, moving the finger no longer starts a drag.
  if (_isLongClicked || _finger != event.Finger) return;
  _longClick.Stop();
  _isDragStarted = true;
  _list = GetObject().FindInParents<ScrollView>();
  if (_list) return _list->OnBeginDrag(event);

  Rect area = GetRect().Area();
  // On a tile of 168 by 252 with 2 by 3 cells, a press 100 right of and 200 above the lower left
  // corner gives (1.19, 2.38), so cell (1, 2), and row 0 after the flip.
  Vector2Int cell((GetRect().ScreenToLocal(event.PressPosition) - area.Min()) / area.Size * Vector2(_size));
  cell.y = _size.y - 1 - cell.y;  // rows count from the top
  // The clamp matters at the edges: a press exactly on the right one gives column 2 of 2.
  DragStart.RaiseGuarded("start of a drag", glm::clamp(cell, Vector2Int(0), _size - 1),
                         Vector2(GetTransform().Position()) - event.PressPosition, event.Finger);
}

void InventoryItemWidget::OnDrag(const PointerEvent& event) {
  if (_list) _list->OnDrag(event);
}

void InventoryItemWidget::OnEndDrag(const PointerEvent& event) {
  if (_list) _list->OnEndDrag(event);
}

void InventoryItemWidget::OnPointerUp(const PointerEvent& event) {
  if (_finger != event.Finger) return;
  _finger.reset();
  _longClick.Stop();
  // Both flags are reset before any event is raised, so handlers see the state of a finished
  // press.
  bool wasLong = std::exchange(_isLongClicked, false), wasDrag = std::exchange(_isDragStarted, false);
  if (wasLong)
    LongClickEnded.RaiseGuarded("end of a long press");
  else if (!wasDrag && !event.IsCancelled)
    Clicked.RaiseGuarded("tap");
}

}  // namespace Features::Items::Views
