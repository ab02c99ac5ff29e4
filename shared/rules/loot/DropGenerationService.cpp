/*
 * Rolls the loot for one spot and puts it into the world inventory. GenerateLootFromConfig opens a
 * Pile and fills it in a fixed order: equipment from the table, then the table's additional items,
 * then the runtime drops. The Pile places each item and collects its id for the caller. Chances,
 * counts and positions come from one shared random sequence, so a draw that is added, dropped or
 * moved changes the results of the draws after it.
 */
#include "shared/rules/loot/DropGenerationService.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"

namespace Backend::Shared::Services::LootGeneration {

/// The items that drop at one spot.
class DropGenerationService::Pile {
public:
  Pile(DropGenerationService& service, Vector3Network position, Vector3Network rotationEuler)
      : _service(service), _position(position), _rotationEuler(rotationEuler) {}

  void Drop(const ItemInstance& item) {
    Vector3Network place = _service.GetDropPosition(_position);
    _service._worldInventoryService.InventoryController().AddItem(DropPosition{place, _rotationEuler}, item);
    Ids.push_back(item.ItemId());
  }
  /// Skips an item type that is not configured; the rest of the loot still drops.
  void Drop(const Text& itemType, int32_t count) {
    // The check comes before any item is created, so a skipped type uses up no random numbers for
    // positions.
    if (_service._itemsService.SkipUnknown(itemType, "loot")) return;
    for (const ItemInstance& item : _service._itemsService.CreateItemsOfType(itemType, count)) Drop(item);
  }

  std::vector<Text> Ids;

private:
  DropGenerationService& _service;
  Vector3Network _position;
  Vector3Network _rotationEuler;
};

DropGenerationService::DropGenerationService(
    EquipmentGenerationService& equipmentGenerationService, Inventory::ItemsService& itemsService,
    RandomService& randomService, PlayerExperience::PlayerLevelService& playerLevelService,
    const LootGenerationEquipmentChancesConfig& lootGenerationEquipmentChancesConfig,
    Inventory::WorldInventoryService& worldInventoryService)
    : _equipmentGenerationService(equipmentGenerationService),
      _itemsService(itemsService),
      _randomService(randomService),
      _playerLevelService(playerLevelService),
      _lootGenerationEquipmentChancesConfig(lootGenerationEquipmentChancesConfig),
      _worldInventoryService(worldInventoryService) {}

std::vector<Text> DropGenerationService::GenerateLootFromConfig(
    const ILootGenerationConfig* config, std::span<const Units::AdditionalRuntimeDrop> additionalRuntimeDrops,
    Vector3Network position, Vector3Network rotationEuler) {
  Pile pile(*this, position, rotationEuler);
  if (config) {
    DropEquipment(pile, *config);
    for (const auto& drop : config->AdditionalItemsDrop) DropItems(pile, drop);
  }
  // Each runtime drop takes one chance draw, even when it then fails, and yields a single item.
  for (const Units::AdditionalRuntimeDrop& drop : additionalRuntimeDrops)
    if (_randomService.Next() <= drop.DropChance) pile.Drop(drop.ItemType, 1);
  return std::move(pile.Ids);
}

void DropGenerationService::DropEquipment(Pile& pile, const ILootGenerationConfig& config) {
  int32_t level = _playerLevelService.Level();
  auto* further = FindForLevel(_lootGenerationEquipmentChancesConfig.DropChances, level);
  auto* rarities = FindForLevel(config.RarityLevelsGenerationChances, level);
  // With a minimum of 1 and a maximum of 3, piece 0 drops without a chance draw and pieces 1 and 2
  // each need a successful one. If no chance row fits the level, the loop yields the minimum at
  // most.
  for (int32_t i = 0; i < config.MaxEquipmentDropCount; i++) {
    bool certain = i < config.MinEquipmentDropCount;
    if (!certain && !(further && _randomService.Next() <= further->Chance)) continue;

    // Stays empty when the table has no rarity row for the level; GenerateEquipment then draws the
    // rarity from the general chances.
    std::optional<Rarity> rarity;
    if (rarities) rarity = _randomService.DrawByWeight(rarities->Chances, &LootGenerationRarityChance::Chance).Rarity;
    if (auto equipment = _equipmentGenerationService.GenerateEquipment(rarity, nullptr, level))
      pile.Drop(_itemsService.CreateItemInstance(std::move(equipment), 1));
  }
}

void DropGenerationService::DropItems(Pile& pile, const LootGenerationUnitAdditionalDropConfig& drop) {
  int32_t level = _playerLevelService.Level();
  // The level is tested first, so a drop outside its level range takes no chance draw.
  if (level < drop.MinLevel || level > drop.MaxLevel || _randomService.Next() > drop.DropChance) return;
  int32_t count = _randomService.NextInt(drop.MinCount, drop.MaxCount);
  if (count > 0) pile.Drop(drop.ItemType, count);
}

Vector3Network DropGenerationService::GetDropPosition(Vector3Network unitPosition) {
  // Two draws for each item, x before z.
  float x = _randomService.Next(Decimal(-1), Decimal(1)).ToFloat();
  float z = _randomService.Next(Decimal(-1), Decimal(1)).ToFloat();
  return {unitPosition.x + x, unitPosition.y + 0.0f, unitPosition.z + z};  // adding 0 turns -0 into +0
}

}  // namespace Backend::Shared::Services::LootGeneration

template struct Core::Service<Backend::Shared::Services::LootGeneration::DropGenerationService>;
