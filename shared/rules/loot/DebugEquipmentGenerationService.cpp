/*
 * Generates a piece of equipment on request, from a rarity, a subtype and a player level, and lays
 * it on the ground. It goes through the world inventory, so it raises ItemAdded there and can be
 * taken like other items on the ground.
 */
#include "shared/rules/loot/DebugEquipmentGenerationService.h"

#include "core/container/Service.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::LootGeneration {

DebugEquipmentGenerationService::DebugEquipmentGenerationService(
    SharedContext& sharedContext, EquipmentGenerationService& equipmentGenerationService,
    Inventory::WorldInventoryService& worldInventoryService, Inventory::ItemsService& itemsService)
    : Handles(sharedContext),
      _equipmentGenerationService(equipmentGenerationService),
      _worldInventoryService(worldInventoryService),
      _itemsService(itemsService) {}

void DebugEquipmentGenerationService::Process(const DebugEquipmentGenerationOperation& operation, DateTime) {
  auto equipment = _equipmentGenerationService.GenerateEquipment(operation.Rarity, operation.EquipmentSubType,
                                                                 operation.PlayerLevel);
  // The generator may return nothing, and then nothing is placed.
  if (!equipment) return;
  // The equipment is moved into a new item instance with a count of 1.
  _worldInventoryService.InventoryController().AddItem(DropPosition{operation.Position, {}},
                                                       _itemsService.CreateItemInstance(std::move(equipment), 1));
}

}  // namespace Backend::Shared::Services::LootGeneration

template struct Core::Service<Backend::Shared::Services::LootGeneration::DebugEquipmentGenerationService>;
