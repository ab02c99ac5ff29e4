#pragma once
#include "shared/data/Operations.h"
#include "shared/rules/inventory/WorldInventoryController.h"
#include "shared/rules/ISharedOperationHandler.h"

namespace Backend::Shared::Services {
class SharedContext;
}

namespace Backend::Shared::Services::Inventory {

/// Owns the items on the ground: loot, and what the hero dropped. They persist across scenes and sessions until a scene
/// clears them or they are moved into the town portal's saved dungeon.
class WorldInventoryService : public Handles<ClearWorldItemsOperation, SpawnDungeonItemsOperation> {
public:
  WorldInventoryService(ProfileWorldItemsState& profileWorldItemsState, SharedContext& sharedContext,
                        ItemsService& itemsService, OperationCallbacksQueue& operationCallbacksQueue);

  Controllers::WorldInventoryController& InventoryController() { return *_worldInventoryController; }

  void Process(const ClearWorldItemsOperation& operation, DateTime utcTime) override;

  /// Puts back the items of a dungeon that the hero left through a town portal.
  void Process(const SpawnDungeonItemsOperation& operation, DateTime utcTime) override;

private:
  ItemsService& _itemsService;
  std::unique_ptr<Controllers::WorldInventoryController> _worldInventoryController;
};

}  // namespace Backend::Shared::Services::Inventory
