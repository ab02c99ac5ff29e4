#pragma once
#include "engine/base/Decimal.h"
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Enumerations.h"

namespace Network::Shared::Configs::Mercenaries {

/// What a level does to a stat.
struct MercenaryStatUpgrade {
  Stats::StatId StatId{};
  float Multiplier = 0;
  RECORD(StatId, Multiplier)
};

/// One kind of mercenary.
struct MercenaryConfig {
  Text Id;
  Text UnitType;
  Text AIType;                 // id in AIConfig
  Text SkillId;                // none for a mercenary without a skill
  List<Text> StartItemsTypes;  // equipped when summoned
  Rarity::Rarity Rarity{};
  Decimal Weight;  // relative to the others with the same summon item
  List<MercenaryStatUpgrade> StatsUpgrades;
  int32_t MaxLevel = 0;
  Text PriceItemType;  // the summon item
  RECORD(Id, UnitType, AIType, SkillId, StartItemsTypes, Rarity, Weight, StatsUpgrades, MaxLevel, PriceItemType)
};

/// The price of a party slot.
struct SlotPrice {
  Text CurrencyItemType;
  int32_t Price = 0;
  RECORD(CurrencyItemType, Price)
};

/// The price of a summon, in addition to the summon item itself.
struct SummonCurrencyPrice {
  Text SummonCurrencyItemType;
  Text CurrencyItemType;
  int32_t Price = 0;
  RECORD(SummonCurrencyItemType, CurrencyItemType, Price)
};

/// Prices of the next level, indexed by the current level minus 1.
struct RarityUpgradePrice {
  Rarity::Rarity Rarity{};
  Text CurrencyItemType;
  Text AdditionalItemType;
  List<int32_t> CurrencyPrices;
  List<int32_t> AdditionalPrices;
  RECORD(Rarity, CurrencyItemType, AdditionalItemType, CurrencyPrices, AdditionalPrices)
};

/// Prices of a revival, indexed by the level minus 1.
struct RarityRevivePrice {
  Rarity::Rarity Rarity{};
  Text CurrencyItemType;
  List<int32_t> CurrencyPrices;
  RECORD(Rarity, CurrencyItemType, CurrencyPrices)
};

/// What a sacrifice returns, indexed by the level minus 1.
struct RarityUnsummonCompensation {
  Rarity::Rarity Rarity{};
  Text CurrencyItemType;
  List<int32_t> Compensation;
  RECORD(Rarity, CurrencyItemType, Compensation)
};

/// A bonus of a party slot.
struct SlotBuff {
  Stats::StatId StatId{};
  Stats::ModificationType Type{};
  float Amount = 0;
  RECORD(StatId, Type, Amount)
};

/// The bonuses of one party slot.
struct SlotBuffs {
  int32_t SlotIndex = 0;
  List<SlotBuff> Buffs;
  RECORD(SlotIndex, Buffs)
};

/// A mercenary that a new player starts with.
struct StartMercenaryConfig {
  Text MercenaryTypeId;
  int32_t SlotNumber = 0;  // counted from 1
  RECORD(MercenaryTypeId, SlotNumber)
};

/// All mercenaries, their prices and their party.
struct MercenariesConfig {
  Text DefaultCurrency;
  Text SummonLocalizationKey;
  Text SummonWindowTitleLocalizationKey;
  Text SummonWindowTipLocalizationKey;
  Text SelectMercenaryLocalizationKey;
  Text BuySlotWindowTitleLocalizationKey;
  Text FormationWindowTitleLocalizationKey;
  Text PartyLocalizationKey;
  Text AllRaritiesLocalizationKey;
  Text UpgradeWindowTitleLocalizationKey;
  Text SacrificeLocalizationKey;
  Text UpgradeLocalizationKey;
  Text ReviveLocalizationKey;
  Text CompensationLocalizationKey;
  Text PartyChangeDisabledInDungeonLocalizationKey;
  Text LevelShortLocalizationKey;
  Text ReviveNotificationLocalizationKey;
  Text UpgradeNotificationLocalizationKey;
  Text SacrificeNotificationLocalizationKey;
  Text DeadMercenaryInteractableType;
  Text DeadMercenaryTipLocalizationKey;
  Text DeadMercenaryTipWidgetPath;
  Text PortalInteractableId;
  Text SacrificeStoneInteractableId;
  Text SlotCanBeBoughtLocalizationKey;
  List<SlotPrice> SlotsPrices;  // indexed by the number of owned slots: the price of the next one
  List<RarityUpgradePrice> RaritiesUpgradePrices;
  List<SummonCurrencyPrice> SummonCurrencyPrices;
  List<RarityUnsummonCompensation> UnsummonCompensations;
  List<RarityRevivePrice> RaritiesRevivePrices;
  List<Stats::StatId> DisplayedStats;
  List<MercenaryConfig> Data;
  List<SlotBuffs> SlotsBuffs;
  List<StartMercenaryConfig> StartMercenaries;
  RECORD(DefaultCurrency, SummonLocalizationKey, SummonWindowTitleLocalizationKey, SummonWindowTipLocalizationKey,
         SelectMercenaryLocalizationKey, BuySlotWindowTitleLocalizationKey, FormationWindowTitleLocalizationKey,
         PartyLocalizationKey, AllRaritiesLocalizationKey, UpgradeWindowTitleLocalizationKey, SacrificeLocalizationKey,
         UpgradeLocalizationKey, ReviveLocalizationKey, CompensationLocalizationKey,
         PartyChangeDisabledInDungeonLocalizationKey, LevelShortLocalizationKey, ReviveNotificationLocalizationKey,
         UpgradeNotificationLocalizationKey, SacrificeNotificationLocalizationKey, DeadMercenaryInteractableType,
         DeadMercenaryTipLocalizationKey, DeadMercenaryTipWidgetPath, PortalInteractableId,
         SacrificeStoneInteractableId, SlotCanBeBoughtLocalizationKey, SlotsPrices, RaritiesUpgradePrices,
         SummonCurrencyPrices, UnsummonCompensations, RaritiesRevivePrices, DisplayedStats, Data, SlotsBuffs,
         StartMercenaries)
};

}  // namespace Network::Shared::Configs::Mercenaries
