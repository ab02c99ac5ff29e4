#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Enumerations.h"

namespace Backend::Shared::Configs::Leaderboard {

/// An equipment reward for a leaderboard place.
struct LeaderboardPlaceEquipmentRewardConfig {
  bool RandomRarity = false;  // a random rarity instead of Rarity
  Network::Shared::Configs::Rarity::Rarity Rarity{};
  Text EquipmentSubType;
  bool RandomEquipmentSubType = false;  // a random subtype instead of EquipmentSubType
  RECORD(RandomRarity, Rarity, EquipmentSubType, RandomEquipmentSubType)
};

/// An item reward for a leaderboard place.
struct LeaderboardPlaceAdditionalRewardConfig {
  Text ItemType;
  int32_t Count = 0;
  RECORD(ItemType, Count)
};

/// What the places from MinPlace to MaxPlace receive.
struct LeaderboardPlaceRewardConfig {
  int32_t MinPlace = 0;
  int32_t MaxPlace = 0;
  List<LeaderboardPlaceEquipmentRewardConfig> RandomEquipment;
  List<LeaderboardPlaceAdditionalRewardConfig> AdditionalRewards;
  RECORD(MinPlace, MaxPlace, RandomEquipment, AdditionalRewards)
};

/// The leaderboards of the arena, and its entrance fee.
struct LeaderboardConfig {
  int32_t TopPlayersCount = 0;
  int32_t DailyLeaderboardsRateSeconds = 0;
  int32_t WeeklyLeaderboardsRateSeconds = 0;
  Text PriceItemType;
  int32_t Price = 0;
  List<LeaderboardPlaceRewardConfig> DailyRewards;
  List<LeaderboardPlaceRewardConfig> WeeklyRewards;
  Text PlaceLocalizationKey;
  Text NameLocalizationKey;
  Text ScoreLocalizationKey;
  Text DailyButtonLocalizationKey;
  Text WeeklyButtonLocalizationKey;
  Text GatherRewardsButtonLocalizationKey;
  Text EnterArenaLocalizationKey;
  Text DailyRewardsLocalizationKey;
  Text WeeklyRewardsLocalizationKey;
  Text RewardItemLocalizationKey;
  Text LeaderboardUnitId;  // talking to this unit opens the arena window
  RECORD(TopPlayersCount, DailyLeaderboardsRateSeconds, WeeklyLeaderboardsRateSeconds, PriceItemType, Price,
         DailyRewards, WeeklyRewards, PlaceLocalizationKey, NameLocalizationKey, ScoreLocalizationKey,
         DailyButtonLocalizationKey, WeeklyButtonLocalizationKey, GatherRewardsButtonLocalizationKey,
         EnterArenaLocalizationKey, DailyRewardsLocalizationKey, WeeklyRewardsLocalizationKey,
         RewardItemLocalizationKey, LeaderboardUnitId)
};

}  // namespace Backend::Shared::Configs::Leaderboard
