/*
 * Sets up the ground inventory on the profile's record and handles the operations that empty it or
 * fill it from saved data. Spawned items pass through the controller, so they raise the same
 * callbacks as other drops.
 */
#include "shared/rules/inventory/WorldInventoryService.h"

#include "core/container/Service.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Inventory {

WorldInventoryService::WorldInventoryService(ProfileWorldItemsState& profileWorldItemsState,
                                             SharedContext& sharedContext, ItemsService& itemsService,
                                             OperationCallbacksQueue& operationCallbacksQueue)
    : Handles(sharedContext), _itemsService(itemsService) {
  auto& worldInventory = profileWorldItemsState.WorldInventory;
  // Created in the profile state before the controller, which is given a reference to it.
  if (!worldInventory) worldInventory = std::make_shared<Controllers::WorldInventory>();
  _worldInventoryController =
      std::make_unique<Controllers::WorldInventoryController>(itemsService, *worldInventory, operationCallbacksQueue);
}

void WorldInventoryService::Process(const ClearWorldItemsOperation&, DateTime) {
  _worldInventoryController->ClearItems();
}

void WorldInventoryService::Process(const SpawnDungeonItemsOperation& operation, DateTime) {
  // Collected first and added in a second loop, so that an invalid entry throws before any item is
  // on the ground. If the third of three is null, the first two are not added either.
  std::vector<std::pair<InventoryPosition, ItemInstance>> items;
  for (const auto& data : operation.Items) {
    if (!data || !data->Position.As<DropPosition>())
      throw std::invalid_argument("an item to spawn is missing or has no place on the ground");
    if (!_itemsService.SkipUnknown(*data, "a saved dungeon"))
      items.emplace_back(data->Position, _itemsService.CopyItemInstance(*data));
  }
  for (const auto& [place, item] : items) _worldInventoryController->AddItem(place, item);
}

}  // namespace Backend::Shared::Services::Inventory

template struct Core::Service<Backend::Shared::Services::Inventory::WorldInventoryService>;
