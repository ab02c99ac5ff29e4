#pragma once
#include "items/tiles/IItemsView.h"
#include "ui/items/InventoryItemWidget.h"

namespace Features::Items::Views {

/// The item tiles of a view, looked up by inventory position. Gestures on a tile raise the view's events.
class ItemTiles {
public:
  explicit ItemTiles(IItemsView& view) : _view(view) {}

  /// Called once, before the first tile.
  void Setup(const InventoryItemWidget& original, const IItemDataProvider& itemDataProvider);

  /// Creates a tile centred in the parent, at the template's size.
  InventoryItemWidget& Add(const ItemInstance& item, Transform& parent);
  void Remove(const InventoryPosition& position);
  void UpdateCount(const ItemInstance& item);
  void Clear();

  /// Off while something is dragged: the finger reaches the slots under the tiles.
  void SetCatchPointers(bool catchPointers);

private:
  struct Tile {
    InventoryPosition Position;
    Handle<InventoryItemWidget> Widget;
  };
  /// The first tile at the position. Logs a warning and returns end() when there is none.
  std::vector<Tile>::iterator Find(const InventoryPosition& position);

  IItemsView& _view;
  const InventoryItemWidget* _original = nullptr;
  const IItemDataProvider* _itemDataProvider = nullptr;
  std::vector<Tile> _tiles;
  bool _catchPointers = true;
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Views
