#include "shared/rules/inventory/WorldInventoryService.h"

#include "core/container/Service.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Inventory {

WorldInventoryService::WorldInventoryService(ProfileWorldItemsState& profileWorldItemsState,
                                             SharedContext& sharedContext, ItemsService& itemsService,
                                             OperationCallbacksQueue& operationCallbacksQueue)
    : _itemsService(itemsService) {
  auto& worldInventory = profileWorldItemsState.WorldInventory;
  if (!worldInventory) worldInventory = std::make_shared<Controllers::WorldInventory>();
  _worldInventoryController =
      std::make_unique<Controllers::WorldInventoryController>(itemsService, *worldInventory, operationCallbacksQueue);

  sharedContext.RegisterHandler<ClearWorldItemsOperation>(*this);
  sharedContext.RegisterHandler<SpawnDungeonItemsOperation>(*this);
}

void WorldInventoryService::Process(const ClearWorldItemsOperation&, DateTime) {
  _worldInventoryController->ClearItems();
}

void WorldInventoryService::Process(const SpawnDungeonItemsOperation& operation, DateTime) {
  std::vector<ItemInstance> items;
  for (const auto& data : operation.Items) {
    if (!data || !data->Position.As<DropPosition>())
      throw std::invalid_argument("an item to spawn is missing or has no place on the ground");
    items.push_back(_itemsService.CopyItemInstance(*data));
  }
  for (size_t i = 0; i < items.size(); i++) _worldInventoryController->AddItem(operation.Items[i]->Position, items[i]);
}

}  // namespace Backend::Shared::Services::Inventory

template struct Core::Service<Backend::Shared::Services::Inventory::WorldInventoryService>;
