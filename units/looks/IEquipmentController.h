#pragma once
#include "engine/base/Event.h"
#include "shared/data/Items.h"

namespace Features::Items::Controllers {

using Network::Shared::Configs::Items::EquipmentType;
using Network::Shared::Configs::Items::ItemInstance;

/// One unit's equipment, for the code that updates its appearance.
class IEquipmentController {
public:
  virtual ~IEquipmentController() = default;

  /// The slot, its index and the item that has come into it or left it.
  Event<EquipmentType, int, ItemInstance> ItemAddedEvent;
  Event<EquipmentType, int, ItemInstance> ItemRemovedEvent;

  virtual const std::vector<ItemInstance>& EquipmentInventory() const = 0;
};

}  // namespace Features::Items::Controllers
