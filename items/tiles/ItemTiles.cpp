/*
 * Keeps a view's item tiles in a list keyed by inventory position. Add creates a tile and forwards
 * its gestures to the view's events, and the other methods find tiles through the same list. Setup
 * has to run before Add, which dereferences the template and the data provider.
 */
#include "items/tiles/ItemTiles.h"

#include "engine/base/Log.h"
#include "engine/scene/Template.h"

namespace Features::Items::Views {

void ItemTiles::Setup(const InventoryItemWidget& original, const IItemDataProvider& itemDataProvider) {
  _original = &original;
  _itemDataProvider = &itemDataProvider;
}

// The position is recorded once, here. No method changes it later, so showing an item in another
// place takes a Remove and a new Add.
InventoryItemWidget& ItemTiles::Add(const ItemInstance& item, Transform& parent) {
  InventoryItemWidget& tile = Instantiate(*_original, parent);
  tile.GetObject().SetName("Item" + item.ItemId().Value());
  tile.Setup(item, *_itemDataProvider);
  // A tile added in the middle of a drag takes on the current mode too, and so doesn't block the
  // slots below it.
  tile.RaycastTarget().CatchesPointers = _catchPointers;
  tile.DragStart.Subscribe(_subscriptions, [this, item](Vector2Int cell, Vector2 cursorOffset, int finger) {
    _view.DragItemStarted.Raise({item.Position(), item, cell, cursorOffset, finger});
  });
  tile.Clicked.Subscribe(_subscriptions, [this, item] { _view.OnUse.Raise(item); });
  tile.LongClicked.Subscribe(_subscriptions,
                             [this, item, &tile] { _view.ItemLongClicked.Raise(item, tile.UpperLeftCorner()); });
  tile.LongClickEnded.Subscribe(_subscriptions, [this] { _view.ItemLongClickEnd.Raise(); });
  _tiles.push_back({item.Position(), tile});
  return tile;
}

std::vector<ItemTiles::Tile>::iterator ItemTiles::Find(const InventoryPosition& position) {
  auto found = std::ranges::find(_tiles, position, &Tile::Position);
  if (found == _tiles.end()) Log::Warn("no item is shown at this place of the inventory");
  return found;
}

// A position without a tile leaves the list unchanged; Find has already logged it.
void ItemTiles::Remove(const InventoryPosition& position) {
  auto tile = Find(position);
  if (tile == _tiles.end()) return;
  tile->Widget->Clicked.Clear();  // a second finger may lift off it in this very frame
  tile->Widget->GetObject().Destroy();
  _tiles.erase(tile);
}

// Matches by the item's position, not its id, and changes only the number shown.
void ItemTiles::UpdateCount(const ItemInstance& item) {
  if (auto tile = Find(item.Position()); tile != _tiles.end()) tile->Widget->UpdateCount(item.Count());
}

void ItemTiles::Clear() {
  for (Tile& tile : _tiles) tile.Widget->GetObject().Destroy();
  _tiles.clear();
}

// The value is stored as well as applied, because Add reads it for later tiles.
void ItemTiles::SetCatchPointers(bool catchPointers) {
  _catchPointers = catchPointers;
  for (Tile& tile : _tiles) tile.Widget->RaycastTarget().CatchesPointers = catchPointers;
}

}  // namespace Features::Items::Views
