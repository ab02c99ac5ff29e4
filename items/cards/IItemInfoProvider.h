#pragma once
#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "shared/data/Items.h"

namespace Features::Items::Info {

using Network::Shared::Configs::Items::ItemInstance;

/// A view whose items tell more about themselves when a finger rests on them.
class IItemInfoProvider {
public:
  /// With the upper left corner of the item's tile on the screen.
  Event<ItemInstance, Vector3> ItemLongClicked;
  Event<> ItemLongClickEnd;

protected:
  ~IItemInfoProvider() = default;
};

}  // namespace Features::Items::Info
