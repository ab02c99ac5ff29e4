#pragma once
#include "shared/data/Items.h"

namespace Backend::Shared::Services::Inventory::Controllers {

using StoredItemList = List<std::shared_ptr<Network::Shared::Configs::Items::ItemInstanceData>>;

// The stored form of each inventory: its items, in its controller's order. Items is none when the document had no list;
// the services replace that with an empty list.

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

/// The items on the ground.
struct WorldInventory {
  StoredItemList Items = nullptr;
  RECORD(Items)
};

}  // namespace Backend::Shared::Services::Inventory::Controllers
