/*
 * Draws an inventory as a grid of slots with item tiles over them, and turns a pointer over a slot
 * into the position where a dragged item would land. Setup makes the slots first, since tiles and
 * highlights take their places from them; afterwards inventory events add, remove and recount
 * tiles. OnDragStart stores how the item is held, and later slot events use that.
 */
#include "items/bag/GridInventoryView.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Items::Views {

DESCRIBE(GridInventoryView)

using Network::Shared::Configs::Items::Positions::CellInventoryPosition;

namespace {

Vector2Int CellOf(const InventoryPosition& position) {
  return Network::AsEngineVector(position.As<CellInventoryPosition>()->Coordinates);
}

}  // namespace

void GridInventoryView::Setup(const SetupData& setupData) {
  _inventorySize = setupData.Size;
  MakeSlots();
  _tiles.Setup(*_inventoryItemWidgetTemplate, setupData.ItemDataProvider);
  // Without an inventory the slots still exist, but there are no tiles and nothing to subscribe
  // to.
  if (!setupData.Inventory) return;
  for (const ItemInstance& item : setupData.Inventory->Items()) CreateItem(item);
  setupData.Inventory->ItemAdded.Subscribe(
      _subscriptions, [this](const ItemInstance& item, const InventoryPosition&) { CreateItem(item); });
  setupData.Inventory->ItemRemoved.Subscribe(
      _subscriptions, [this](const ItemInstance&, const InventoryPosition& position) { _tiles.Remove(position); });
  setupData.Inventory->ItemCountUpdated.Subscribe(_subscriptions, &_tiles, &ItemTiles::UpdateCount);
}

bool GridInventoryView::HasRoomFor(Vector2Int size) const {
  Vector2 room = GetObject().Get<RectTransform>().Size(), needed = GetCellsSizeDelta(size);
  return needed.x <= room.x && needed.y <= room.y;
}

void GridInventoryView::MakeSlots() {
  _gridLayout->Columns = _inventorySize.x;
  // x is the outer loop, so the list is stored column by column. GetCenter computes its index from
  // this order.
  for (int x = 0; x < _inventorySize.x; x++)
    for (int y = 0; y < _inventorySize.y; y++) {
      InventorySlotWidget& slot = Instantiate(*_inventorySlotWidgetTemplate, _gridLayout->GetTransform());
      slot.GetObject().SetName(fmt::format("{}_{}", x, y));
      slot.PointerEnter.Subscribe(_subscriptions, [this, x, y](int finger) { OnSlotPointerEnter({x, y}, finger); });
      _slotsWidgets.emplace_back(slot);
    }
  // CreateItem reads slot positions right after this, so the layout can't wait.
  Layout::RebuildNow(_gridLayout->GetRect());
}

void GridInventoryView::CreateItem(const ItemInstance& item) {
  InventoryItemWidget& tile = _tiles.Add(item, _inventoryItemsRoot->GetTransform());
  Vector2Int size = CountCells(item);
  tile.GetRect().SetSize(GetCellsSizeDelta(size));
  tile.GetTransform().SetPosition(GetCenter(CellOf(item.Position()), size));
  // The hook runs last, when the tile already has its size and place.
  SetupWidget(item, tile);
}

Vector2 GridInventoryView::GetCellsSizeDelta(Vector2Int size) const {
  // Cells count as square, as only CellSize.x is used. With cells of 80 and a spacing of 4, an
  // item of 2 by 3 cells measures 164 by 248.
  return Vector2(size) * _gridLayout->CellSize.x + Vector2(size - 1) * _gridLayout->Spacing;
}

Vector3 GridInventoryView::GetCenter(Vector2Int cell, Vector2Int size) const {
  auto place = [this](Vector2Int at) {
    // A cell outside the grid counts as the nearest one inside, which keeps the index below valid.
    at = glm::clamp(at, Vector2Int(0), _inventorySize - 1);
    return _slotsWidgets.at(size_t(at.x * _inventorySize.y + at.y))->GetTransform().Position();
  };
  // Halfway between the first and last cell: an item of 2 by 1 at (1, 2) lies between the centres
  // of (1, 2) and (2, 2).
  return (place(cell) + place(cell + size - 1)) * 0.5f;
}

Vector2Int GridInventoryView::Fit(Vector2Int cell, Vector2Int size) const {
  // In a grid of 10 by 6, an item of 2 by 3 at (9, 5) moves to (8, 3). The max comes last, so an
  // item larger than the grid starts at 0.
  return glm::max(glm::min(cell, _inventorySize - size), Vector2Int(0));
}

void GridInventoryView::OnSlotPointerEnter(Vector2Int cell, int finger) {
  // Subtracting the held cell gives the item's upper left cell: held by (1, 0) over slot (4, 2),
  // it starts at (3, 2).
  PositionSelected.Raise(CellInventoryPosition{Network::AsNetworkVector(Fit(cell - _dragOffset, _draggedSize))},
                         finger);
}

void GridInventoryView::OnDragStart(Vector2Int cell, Vector2Int size) {
  _dragOffset = cell;
  _draggedSize = size;
  // Tiles lie over the slots and would otherwise catch the pointer before the slots could report
  // it.
  _tiles.SetCatchPointers(false);
}

Vector3 GridInventoryView::GetHighlightPosition(const InventoryPosition& position, const ItemInstance& item) const {
  Vector2Int size = CountCells(item);
  return GetCenter(Fit(CellOf(position), size), size);
}

Vector2 GridInventoryView::GetHighlightDeltaSize(const InventoryPosition&, const ItemInstance& item) const {
  return GetCellsSizeDelta(CountCells(item));
}

}  // namespace Features::Items::Views
