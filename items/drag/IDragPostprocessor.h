#pragma once
#include "engine/tasks/Task.h"
#include "items/drag/IInventory.h"

namespace Features::Items::DragNDrop {

/// Has the last word on a drag that would move an item: a merchant asks whether the hero wants to buy it.
class IDragPostprocessor {
public:
  virtual ~IDragPostprocessor() = default;

  /// Whether the item moves as it would without this one.
  virtual Task<bool> GetDragAccepted(const Controllers::IInventory& source, const Controllers::IInventory& target,
                                     Controllers::InventoryPosition position, Controllers::ItemInstance item) = 0;
};

}  // namespace Features::Items::DragNDrop
