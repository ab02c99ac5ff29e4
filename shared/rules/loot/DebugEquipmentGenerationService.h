/*
 * Declares the handler for DebugEquipmentGenerationOperation. It keeps plain references to the
 * equipment generator, the world inventory and the item service and owns none of them, so all
 * three must outlive it. Process is the single entry point besides the constructor.
 */
#pragma once
#include "shared/rules/inventory/WorldInventoryService.h"

namespace Backend::Shared::Services::LootGeneration {

/// For testers: generates a piece of equipment and drops it on the ground.
class DebugEquipmentGenerationService : public Handles<DebugEquipmentGenerationOperation> {
public:
  DebugEquipmentGenerationService(SharedContext& sharedContext, EquipmentGenerationService& equipmentGenerationService,
                                  Inventory::WorldInventoryService& worldInventoryService,
                                  Inventory::ItemsService& itemsService);

  void Process(const DebugEquipmentGenerationOperation& operation, DateTime utcTime) override;

private:
  EquipmentGenerationService& _equipmentGenerationService;
  Inventory::WorldInventoryService& _worldInventoryService;
  Inventory::ItemsService& _itemsService;
};

}  // namespace Backend::Shared::Services::LootGeneration
