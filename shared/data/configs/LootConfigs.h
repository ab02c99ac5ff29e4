#pragma once
#include "engine/base/Decimal.h"
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Enumerations.h"

namespace Network::Shared::Configs::Generation::Equipment {

/// How likely one rarity is.
struct LootGenerationRarityChance {
  Rarity::Rarity Rarity{};
  Decimal Chance;  // a relative weight
  RECORD(Rarity, Chance)
};

/// The rarities for a range of hero levels, both ends included.
struct LootGenerationRarityLevelChances {
  int32_t MinLevel = 0;
  int32_t MaxLevel = 0;
  List<LootGenerationRarityChance> Chances;
  RECORD(MinLevel, MaxLevel, Chances)
};

}  // namespace Network::Shared::Configs::Generation::Equipment

namespace Network::Shared::Configs::Generation::Dungeon::Loot {

/// An item that a loot table adds for a range of hero levels, both ends included.
struct LootGenerationUnitAdditionalDropConfig {
  Text ItemType;
  int32_t MinLevel = 0;
  int32_t MaxLevel = 0;
  Decimal DropChance;  // 0 to 1
  int32_t MinCount = 0;
  int32_t MaxCount = 0;  // exclusive: 1 to 4 gives 1, 2 or 3
  RECORD(ItemType, MinLevel, MaxLevel, DropChance, MinCount, MaxCount)
};

/// A loot table: pieces of equipment and other items.
struct ILootGenerationConfig {
  int32_t MinEquipmentDropCount = 0;  // guaranteed pieces
  int32_t MaxEquipmentDropCount = 0;  // the others drop by the chances in LootGenerationEquipmentChancesConfig
  List<LootGenerationUnitAdditionalDropConfig> AdditionalItemsDrop;
  // None leaves the rarity to the equipment generator.
  List<Equipment::LootGenerationRarityLevelChances> RarityLevelsGenerationChances;
  RECORD(MinEquipmentDropCount, MaxEquipmentDropCount, AdditionalItemsDrop, RarityLevelsGenerationChances)
};

/// What a killed unit drops.
struct LootGenerationUnitConfig : ILootGenerationConfig {
  Text UnitType;
  RECORD(MinEquipmentDropCount, MaxEquipmentDropCount, AdditionalItemsDrop, RarityLevelsGenerationChances, UnitType)
};

/// What killed units drop.
struct LootGenerationUnitsConfig {
  List<LootGenerationUnitConfig> DropChances;
  RECORD(DropChances)
};

/// How likely a whole equipment type is.
struct EquipmentLootGenerationChance {
  Items::EquipmentType EquipmentType{};
  Decimal Chance;
  RECORD(EquipmentType, Chance)
};

/// The likelihood of all equipment types.
struct LootGenerationConfig {
  List<EquipmentLootGenerationChance> EquipmentGenerationChances;
  RECORD(EquipmentGenerationChances)
};

}  // namespace Network::Shared::Configs::Generation::Dungeon::Loot

namespace Network::Shared::Configs::Generation::Dungeon::Chests {

/// What a kind of chest holds.
struct ChestConfig : Loot::ILootGenerationConfig {
  Text ChestType;
  RECORD(MinEquipmentDropCount, MaxEquipmentDropCount, AdditionalItemsDrop, RarityLevelsGenerationChances, ChestType)
};

/// What chests hold.
struct ChestsConfig {
  List<ChestConfig> Data;
  RECORD(Data)
};

}  // namespace Network::Shared::Configs::Generation::Dungeon::Chests
