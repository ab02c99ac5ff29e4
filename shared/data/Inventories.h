#pragma once
#include "shared/data/Items.h"

namespace Backend::Shared::Services::Inventory::Controllers {

using StoredItemList = List<std::shared_ptr<Network::Shared::Configs::Items::ItemInstanceData>>;

// What each inventory stores: its items, in the order in which its controller keeps them. A record read without a list
// has none; the services make new ones with an empty list.

/// A backpack; its items lie in cells.
struct GridInventory {
  StoredItemList Items = nullptr;
  RECORD(Items)
};

/// What the hero or a mercenary wears.
struct EquipmentInventory {
  StoredItemList Items = nullptr;
  RECORD(Items)
};

/// The potion belt.
struct BeltInventory {
  StoredItemList Items = nullptr;
  RECORD(Items)
};

/// What lies on the ground of the world.
struct WorldInventory {
  StoredItemList Items = nullptr;
  RECORD(Items)
};

}  // namespace Backend::Shared::Services::Inventory::Controllers
