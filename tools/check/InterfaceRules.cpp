/*
 * Loads the prefabs of the inventory window and the belt and asks each whether it has room for the
 * sizes that PlayerInventoryConfig gives the bag and the belt.
 */
#include "engine/scene/Template.h"
#include "items/bag/BeltWidget.h"
#include "items/bag/InventoryContent.h"
#include "Loading.h"
#include "shared/data/configs/PlayerConfigs.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace ContentCheck {

using namespace Features::Items::Views;

void CheckInventoryWindow(const Content& content, Problems& problems) {
  auto& bag = content.Get<Network::Shared::Configs::Inventory::PlayerInventoryConfig>();
  // Load itself reports a prefab that it can't load and returns null, so the size is only compared
  // for a loaded one and the belt is still checked after a failure here.
  if (auto* inside = Load<InventoryContent>("Prefabs/UI/Items/Content", "PlayerInventoryConfig", problems))
    Expect(problems, inside->Inventory().HasRoomFor(Network::AsEngineVector(bag.GridSize)),
           "PlayerInventoryConfig.GridSize: the inventory window has no room for {} by {} cells", bag.GridSize.x,
           bag.GridSize.y);
  if (auto* belt = Load<BeltWidget>("Prefabs/UI/Widgets/BeltWidget", "PlayerInventoryConfig", problems))
    Expect(problems, belt->HasRoomFor(bag.BeltSize),
           "PlayerInventoryConfig.BeltSize: the belt has no room for {} slots", bag.BeltSize);
}

}  // namespace ContentCheck
