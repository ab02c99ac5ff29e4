#pragma once
#include "engine/base/Decimal.h"
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Components.h"
#include "shared/data/configs/LootConfigs.h"
#include "shared/data/Enumerations.h"

namespace Network::Shared::Configs::Generation::Equipment {

/// How likely an equipment subtype is.
struct LootGenerationEquipmentChance {
  Text EquipmentSubType;
  Decimal Chance;        // a relative weight
  int32_t MinLevel = 0;  // of the hero
  RECORD(EquipmentSubType, Chance, MinLevel)
};

/// The chance of each piece beyond those that a loot table guarantees.
struct LootGenerationEquipmentDropChance {
  int32_t MinLevel = 0;
  int32_t MaxLevel = 0;
  Decimal Chance;  // 0 to 1
  RECORD(MinLevel, MaxLevel, Chance)
};

/// Which equipment drops at which hero level.
struct LootGenerationEquipmentChancesConfig {
  List<LootGenerationEquipmentChance> GenerationChances;
  // The first entry is the fallback for levels that no entry covers.
  List<LootGenerationRarityLevelChances> RarityLevelsGenerationChances;
  List<LootGenerationEquipmentDropChance> DropChances;
  RECORD(GenerationChances, RarityLevelsGenerationChances, DropChances)
};

/// A buff that can be rolled.
struct BuffValues {
  Stats::StatId StatId{};
  Stats::ModificationType ModificationType{};
  Decimal MinValue;
  Decimal MaxValue;
  Text ElementalBuffType;  // none for a plain buff; a piece carries one elemental buff at most and looks like it
  RECORD(StatId, ModificationType, MinValue, MaxValue, ElementalBuffType)
};

/// The buff that makes the piece what it is, by the level of the hero.
struct MainStatBuff {
  int32_t MinLevel = 0;
  int32_t MaxLevel = 0;
  BuffValues BuffValue;
  RECORD(MinLevel, MaxLevel, BuffValue)
};

/// The further buffs, by the level of the hero.
struct BuffCommon {
  int32_t MinLevel = 0;
  int32_t MaxLevel = 0;
  List<BuffValues> BuffsValues;
  RECORD(MinLevel, MaxLevel, BuffsValues)
};

/// Whether rolled values of a stat are rounded to integers. Without an entry they are.
struct BuffStatGenerationConfig {
  Stats::StatId Stat{};
  bool Round = false;
  RECORD(Stat, Round)
};

/// What a piece sells for, by the level of the hero.
struct PriceCommon {
  int32_t MinLevel = 0;
  int32_t MaxLevel = 0;
  int32_t PriceBase = 0;
  Text PriceItem;  // item type of the currency
  RECORD(MinLevel, MaxLevel, PriceBase, PriceItem)
};

/// What a rarity means for a piece.
struct RarityCommon {
  Rarity::Rarity Rarity{};
  int32_t MinBuffsCount = 0;
  int32_t MaxBuffsCount = 0;  // exclusive: 1 to 3 gives 1 or 2
  float PriceMultiplier = 0;
  RECORD(Rarity, MinBuffsCount, MaxBuffsCount, PriceMultiplier)
};

/// One model and icon for a piece.
struct RarityViewVariation {
  Text ModelPath;
  Text IconPath;
  Text ElementalBuffType;  // empty for the plain look
  RECORD(ModelPath, IconPath, ElementalBuffType)
};

/// The models and icons for a rarity.
struct RarityView {
  Rarity::Rarity Rarity{};
  List<RarityViewVariation> ViewVariations;
  RECORD(Rarity, ViewVariations)
};

/// One equipment subtype.
struct EquipmentSpecial {
  Items::EquipmentType EquipmentType{};
  Text EquipmentSubType;
  List<MainStatBuff> MainStatBuffs;
  List<RarityView> RaritiesViews;
  List<std::shared_ptr<Items::IItemComponent>> DefaultComponents;  // every piece has them after its own
  RECORD(EquipmentType, EquipmentSubType, MainStatBuffs, RaritiesViews, DefaultComponents)
};

/// How pieces of equipment are made.
struct EquipmentGenerationConfig {
  List<EquipmentSpecial> EquipmentSpecials;
  List<RarityCommon> RaritiesCommon;
  List<BuffCommon> BuffsCommon;
  List<PriceCommon> PricesCommon;  // the last entry is the fallback for uncovered levels
  List<BuffStatGenerationConfig> BuffsStats;
  RECORD(EquipmentSpecials, RaritiesCommon, BuffsCommon, PricesCommon, BuffsStats)
};

/// The words that name the pieces of a rarity and subtype: one adjective and one noun are picked at random.
struct RarityNames {
  Rarity::Rarity Rarity{};
  Text EquipmentSubType;
  List<Text> AdjectivesLocalizationKeys;
  List<Text> NounsLocalizationKeys;
  RECORD(Rarity, EquipmentSubType, AdjectivesLocalizationKeys, NounsLocalizationKeys)
};

/// The names of generated equipment.
struct EquipmentNamesConfig {
  List<RarityNames> RaritiesNames;
  RECORD(RaritiesNames)
};

}  // namespace Network::Shared::Configs::Generation::Equipment
