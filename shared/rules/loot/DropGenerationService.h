#pragma once
#include "shared/data/configs/LootConfigs.h"
#include "shared/rules/hero/PlayerLevelService.h"
#include "shared/rules/inventory/WorldInventoryService.h"
#include "shared/rules/loot/AdditionalRuntimeDrop.h"

namespace Backend::Shared::Services::LootGeneration {

/// Turns any loot table, of a unit or a chest, into items on the ground. Client and server must consume random numbers
/// in the same order.
class DropGenerationService {
public:
  DropGenerationService(EquipmentGenerationService& equipmentGenerationService, Inventory::ItemsService& itemsService,
                        RandomService& randomService, PlayerExperience::PlayerLevelService& playerLevelService,
                        const LootGenerationEquipmentChancesConfig& lootGenerationEquipmentChancesConfig,
                        Inventory::WorldInventoryService& worldInventoryService);

  /// Scatters the loot around the position and returns the ids of its items. Either source may be missing.
  std::vector<Text> GenerateLootFromConfig(const ILootGenerationConfig* config,
                                           std::span<const Units::AdditionalRuntimeDrop> additionalRuntimeDrops,
                                           Vector3Network position, Vector3Network rotationEuler);

  /// A random position up to a metre away in x and z.
  Vector3Network GetDropPosition(Vector3Network unitPosition);

private:
  class Pile;

  void DropEquipment(Pile& pile, const ILootGenerationConfig& config);
  void DropItems(Pile& pile, const LootGenerationUnitAdditionalDropConfig& drop);

  EquipmentGenerationService& _equipmentGenerationService;
  Inventory::ItemsService& _itemsService;
  RandomService& _randomService;
  PlayerExperience::PlayerLevelService& _playerLevelService;
  const LootGenerationEquipmentChancesConfig& _lootGenerationEquipmentChancesConfig;
  Inventory::WorldInventoryService& _worldInventoryService;
};

}  // namespace Backend::Shared::Services::LootGeneration
