#include "shared/rules/inventory/StartItemsService.h"

#include "core/container/Service.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Inventory {

StartItemsService::StartItemsService(SharedContext& sharedContext, const StartItemsConfig& startItemsConfig,
                                     ProfilePlayerInventoryState& profilePlayerInventoryState,
                                     PlayerInventoryService& playerInventoryService, const ItemsService& itemsService,
                                     ISharedLogger& sharedLogger)
    : Handles(sharedContext),
      _startItemsConfig(startItemsConfig),
      _profilePlayerInventoryState(profilePlayerInventoryState),
      _playerInventoryService(playerInventoryService),
      _itemsService(itemsService),
      _sharedLogger(sharedLogger) {}

void StartItemsService::Process(const ReceiveStartItemsOperation&, DateTime) {
  if (StartItemsReceived()) return;
  for (const StartItem& item : _startItemsConfig.Data)
    if (_itemsService.HasType(item.ItemTypeId))
      _playerInventoryService.AddItemsOfTypeToPlayer(item.ItemTypeId, item.Count);
    else  // failing here would give the others again at every start
      _sharedLogger.WriteLogError(fmt::format("new players begin with the unknown item {}", item.ItemTypeId));
  _profilePlayerInventoryState.StartItemsReceived = true;
}

}  // namespace Backend::Shared::Services::Inventory

template struct Core::Service<Backend::Shared::Services::Inventory::StartItemsService>;
