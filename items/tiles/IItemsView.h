#pragma once
#include "items/cards/IItemInfoProvider.h"
#include "items/drag/IDragSubController.h"
#include "items/use/IUseSubController.h"

namespace Features::Items::Views {

using DragNDrop::InventoryPosition;

/// A view whose items can be dragged, used by a tap and inspected by a long press.
class IItemsView : public DragNDrop::IDragSubController, public Info::IItemInfoProvider, public Use::IUseSubController {
protected:
  ~IItemsView() = default;
};

}  // namespace Features::Items::Views
