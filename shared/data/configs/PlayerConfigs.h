#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Enumerations.h"
#include "shared/data/Math.h"

namespace Network::Shared::Configs::Player {

/// The hero's ids, interaction ranges and targeting weights.
struct PlayerConfig {
  Text HeroId;                               // unit id, and the owner id of the hero's inventories
  Text UnitType;                             // the hero's kind in UnitsConfig
  Text DefaultSpawnPoint;                    // where in the hub he respawns after death
  float InteractionRange = 0;                // metres within which an interactable can be used
  float InteractableVisibilityRange = 0;     // metres within which it shows its name
  float AutoGatherRange = 0;                 // metres within which coins and the like are picked up
  Text AutoGatherLocalizationKey;            // a literal text: {0} the count, {1} the item's name
  float AttackStickyFactorContribution = 0;  // weight of staying with the last target
  float AttackDistanceContribution = 0;      // weight of being near
  float AttackAngleContribution = 0;         // weight of standing in front of the hero
  Text DeathTitleLocalizationKey;
  Text DeathDescriptionLocalizationKey;
  Text DeathRespawnLocalizationKey;
  RECORD(HeroId, UnitType, DefaultSpawnPoint, InteractionRange, InteractableVisibilityRange, AutoGatherRange,
         AutoGatherLocalizationKey, AttackStickyFactorContribution, AttackDistanceContribution, AttackAngleContribution,
         DeathTitleLocalizationKey, DeathDescriptionLocalizationKey, DeathRespawnLocalizationKey)
};

/// An item that a new hero starts with.
struct StartItem {
  Text ItemTypeId;
  int32_t Count = 1;
  RECORD(ItemTypeId, Count)
};

/// The items that a new hero starts with.
struct StartItemsConfig {
  List<StartItem> Data;
  RECORD(Data)
};

}  // namespace Network::Shared::Configs::Player

namespace Network::Shared::Configs::Inventory {

/// How many slots an equipment type has.
struct EquipmentSlotConfig {
  Items::EquipmentType EquipmentType{};
  int32_t Count = 0;
  RECORD(EquipmentType, Count)
};

/// The hero's backpack, belt and equipment.
struct PlayerInventoryConfig {
  Math::Vector2IntNetwork GridSize;               // columns and rows of the backpack
  int32_t BeltSize = 0;                           // slots of the belt
  List<EquipmentSlotConfig> EquipmentSlotsCount;  // the same for the hero and every mercenary
  List<Stats::StatId> ViewedStats;                // listed beside the equipment, in this order
  Text TitleLocalizationKey;
  Text PlayersUnitLocalizationKey;
  Text TakeFailedLocalizationKey;
  RECORD(GridSize, BeltSize, EquipmentSlotsCount, ViewedStats, TitleLocalizationKey, PlayersUnitLocalizationKey,
         TakeFailedLocalizationKey)
};

}  // namespace Network::Shared::Configs::Inventory

namespace Network::Shared::Configs::Rarity {

/// The colour of a rarity.
struct RarityColor {
  Rarity RarityType{};
  Text Color;  // "#rrggbb" or the name of a colour
  RECORD(RarityType, Color)
};

/// The name of a rarity.
struct RarityName {
  Configs::Rarity::Rarity Rarity{};
  Text LocalizationKey;
  RECORD(Rarity, LocalizationKey)
};

/// Colours and names of the rarities.
struct RaritiesConfig {
  List<RarityColor> Data;
  List<RarityName> Names;
  RECORD(Data, Names)
};

}  // namespace Network::Shared::Configs::Rarity

namespace Network::Shared::Configs::Leveling {

/// The experience for killing one enemy of a type.
struct UnitExperienceRewardConfig {
  Text UnitTypeId;
  int32_t ExperienceReward = 0;
  RECORD(UnitTypeId, ExperienceReward)
};

/// Experience thresholds and rewards.
struct LevelConfig {
  List<int32_t> NextLevelMaxExperience;  // to leave level 1, 2, ...; the last entry holds for all later levels
  List<UnitExperienceRewardConfig> UnitsExperienceRewards;
  RECORD(NextLevelMaxExperience, UnitsExperienceRewards)
};

/// Stat points for new levels.
struct StatsDistributionConfig {
  List<int32_t> LevelDistributionPoints;  // indexed by the new level; the last entry holds for all later levels
  RECORD(LevelDistributionPoints)
};

}  // namespace Network::Shared::Configs::Leveling
