#pragma once
#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "shared/data/Items.h"

namespace Features::Items::Info {

using Network::Shared::Configs::Items::ItemInstance;

/// A view whose items show an info card on a long press.
class IItemInfoProvider {
public:
  /// Passes the item and the screen position of its tile's upper left corner.
  Event<ItemInstance, Vector3> ItemLongClicked;
  Event<> ItemLongClickEnd;

protected:
  ~IItemInfoProvider() = default;
};

}  // namespace Features::Items::Info
