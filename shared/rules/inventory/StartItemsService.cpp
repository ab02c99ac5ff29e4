/*
 * Answers the operation for start items by adding each configured type to the hero's inventory,
 * guarded by a flag in the profile. Later requests return at once.
 */
#include "shared/rules/inventory/StartItemsService.h"

#include "core/container/Service.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Inventory {

StartItemsService::StartItemsService(SharedContext& sharedContext, const StartItemsConfig& startItemsConfig,
                                     ProfilePlayerInventoryState& profilePlayerInventoryState,
                                     PlayerInventoryService& playerInventoryService, const ItemsService& itemsService)
    : Handles(sharedContext),
      _startItemsConfig(startItemsConfig),
      _profilePlayerInventoryState(profilePlayerInventoryState),
      _playerInventoryService(playerInventoryService),
      _itemsService(itemsService) {}

void StartItemsService::Process(const ReceiveStartItemsOperation&, DateTime) {
  if (StartItemsReceived()) return;
  for (const StartItem& item : _startItemsConfig.Data)
    if (!_itemsService.SkipUnknown(item.ItemTypeId, "the start items"))
      _playerInventoryService.AddItemsOfTypeToPlayer(item.ItemTypeId, item.Count);
  // Set after the loop, so an exception on the way leaves the flag unset. Items that were skipped
  // or had no room don't hold it back.
  _profilePlayerInventoryState.StartItemsReceived = true;
}

}  // namespace Backend::Shared::Services::Inventory

template struct Core::Service<Backend::Shared::Services::Inventory::StartItemsService>;
