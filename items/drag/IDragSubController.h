#pragma once
#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "shared/data/Items.h"

namespace Features::Items::DragNDrop {

using Network::Shared::Configs::Items::ItemInstance;
using Network::Shared::Configs::Items::Positions::InventoryPosition;

/// An item that a finger begins to drag.
struct DragStart {
  InventoryPosition Position;
  ItemInstance Item;
  Vector2Int Cell{0};       // of the item under the finger, from its upper left one
  Vector2 CursorOffset{0};  // from the finger to the middle of the item's tile, in pixels
  int Finger = 0;
};

/// An inventory view that items are dragged from and to. DragNDropController runs the drags; the view raises events for
/// the finger over it and supplies the highlight's position and size.
class IDragSubController {
public:
  Event<DragStart> DragItemStarted;
  /// The finger with this id has entered a slot. The position is the one that the dragged item would take there.
  Event<InventoryPosition, int> PositionSelected;
  /// The finger with this id has left a place that must not stay the target.
  Event<int> PositionLeft;

  /// A drag begins, here or in another view. `cell` is the cell by which the item is held, `size` its size in cells.
  /// The view's own tiles must stop catching pointers.
  virtual void OnDragStart([[maybe_unused]] Vector2Int cell, [[maybe_unused]] Vector2Int size) {}
  virtual void OnDragComplete() {}
  /// The position that this view has just selected would not take the dragged item.
  virtual void OnPositionRefused() {}

  /// The middle of the highlight on the screen, and its size in units of the canvas.
  virtual Vector3 GetHighlightPosition(const InventoryPosition& position, const ItemInstance& item) const = 0;
  virtual Vector2 GetHighlightDeltaSize(const InventoryPosition& position, const ItemInstance& item) const = 0;

protected:
  ~IDragSubController() = default;
};

}  // namespace Features::Items::DragNDrop
