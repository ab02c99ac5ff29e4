/*
 * Declares the handler that grants the start items through PlayerInventoryService and remembers in
 * the profile state that it did.
 */
#pragma once
#include "shared/rules/inventory/PlayerInventoryService.h"

namespace Backend::Shared::Services::Inventory {

/// Gives a new hero the start items, once.
class StartItemsService : public Handles<ReceiveStartItemsOperation> {
public:
  StartItemsService(SharedContext& sharedContext, const StartItemsConfig& startItemsConfig,
                    ProfilePlayerInventoryState& profilePlayerInventoryState,
                    PlayerInventoryService& playerInventoryService, const ItemsService& itemsService);

  // Reads the profile's flag directly, with no copy kept here, so it tells whether an earlier
  // session already gave the items.
  bool StartItemsReceived() const { return _profilePlayerInventoryState.StartItemsReceived; }

  void Process(const ReceiveStartItemsOperation& operation, DateTime utcTime) override;

private:
  // Held by reference, like the members below, so all four must outlive this service.
  const StartItemsConfig& _startItemsConfig;
  ProfilePlayerInventoryState& _profilePlayerInventoryState;
  PlayerInventoryService& _playerInventoryService;
  const ItemsService& _itemsService;
};

}  // namespace Backend::Shared::Services::Inventory
