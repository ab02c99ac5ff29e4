#pragma once
#include "core/logging/SharedLogger.h"
#include "shared/data/configs/EquipmentGenerationConfigs.h"
#include "shared/data/Items.h"
#include "shared/rules/RandomService.h"

namespace Backend::Shared::Services::LootGeneration {

/// Generates random equipment: the subtype, the rarity and the hero's level determine the buffs, the price, the look
/// and the name. Client and server must consume random numbers in the same order.
class EquipmentGenerationService {
public:
  EquipmentGenerationService(RandomService& randomService, const EquipmentGenerationConfig& equipmentGenerationConfig,
                             const EquipmentNamesConfig& equipmentNamesConfig, ISharedLogger& sharedLogger,
                             const LootGenerationEquipmentChancesConfig& lootGenerationEquipmentChancesConfig);

  /// What every piece of the subtype has in addition to its own components.
  const List<std::shared_ptr<IItemComponent>>& GetDefaultComponents(const Text& templateId) const;

  /// Whether the subtype is unknown, in which case it logs a warning that names the source. An empty subtype stands for
  /// a random one and is not unknown.
  bool SkipUnknown(const Text& equipmentSubType, std::string_view source) const;

  /// Picks a random rarity or subtype where none is given. Returns null when no subtype is available at the level.
  std::shared_ptr<GeneratedItemData> GenerateEquipment(std::optional<Rarity> rarity, Text equipmentSubType,
                                                       int32_t playerLevel);

private:
  struct Buffs {
    std::vector<std::shared_ptr<StatBuffComponent>> Components;
    Text ElementalBuffType;
  };

  const EquipmentSpecial* FindSpecial(const Text& equipmentSubType) const;
  Rarity DrawRarity(int32_t playerLevel);
  Buffs GenerateItemBuffs(Rarity rarity, const EquipmentSpecial& special, int32_t playerLevel);
  void AddCommonBuffs(Buffs& buffs, Rarity rarity, int32_t playerLevel);
  const RarityViewVariation& GenerateItemView(Rarity rarity, const EquipmentSpecial& special,
                                              const Text& elementalBuffType);
  Text GenerateItemNameLocalizationKey(Rarity rarity, const Text& equipmentSubType);
  std::shared_ptr<SellPriceComponent> GetPrice(Rarity rarity, int32_t playerLevel) const;
  bool IsRounded(StatId stat) const;

  RandomService& _randomService;
  const EquipmentGenerationConfig& _equipmentGenerationConfig;
  const EquipmentNamesConfig& _equipmentNamesConfig;
  ISharedLogger& _sharedLogger;
  const LootGenerationEquipmentChancesConfig& _lootGenerationEquipmentChancesConfig;
};

}  // namespace Backend::Shared::Services::LootGeneration
