#pragma once
#include "engine/base/Event.h"
#include "shared/data/Items.h"

namespace Features::Items::Use {

using Network::Shared::Configs::Items::ItemInstance;

/// A view whose items are used by a tap.
class IUseSubController {
public:
  Event<ItemInstance> OnUse;

protected:
  ~IUseSubController() = default;
};

/// Implements the use of one kind of item.
class IItemUseController {
public:
  virtual ~IItemUseController() = default;

  /// Uses the item. Returns false if it is of another kind or cannot be used now.
  virtual bool TryUse(const ItemInstance& item) = 0;
};

}  // namespace Features::Items::Use
