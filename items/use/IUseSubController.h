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

/// Does what one kind of item is for.
class IItemUseController {
public:
  virtual ~IItemUseController() = default;

  /// Does it, or says that the item is none of this kind or cannot be used now.
  virtual bool TryUse(const ItemInstance& item) = 0;
};

}  // namespace Features::Items::Use
