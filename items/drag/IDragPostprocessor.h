#pragma once
#include "engine/tasks/Task.h"
#include "items/drag/IInventory.h"

namespace Features::Items::DragNDrop {

/// Can veto a drag that would move an item. The shop uses it to ask the player whether to buy or sell.
class IDragPostprocessor {
public:
  virtual ~IDragPostprocessor() = default;

  /// Returns true to let the normal move go ahead.
  virtual Task<bool> GetDragAccepted(const Controllers::IInventory& source, const Controllers::IInventory& target,
                                     Controllers::InventoryPosition position, Controllers::ItemInstance item) = 0;
};

}  // namespace Features::Items::DragNDrop
