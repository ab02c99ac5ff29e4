#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"

namespace Network::Shared::Configs::BattlePass {

/// An item for a level of the pass.
struct BattlePassReward {
  Text Id;  // unique within the season
  Text ItemType;
  int64_t Count = 0;
  RECORD(Id, ItemType, Count)
};

/// A level with its two rows of rewards.
struct BattlePassLevel {
  int32_t RequiredPointsCount = 0;  // beyond those of the levels before
  List<BattlePassReward> FreeRewards;
  List<BattlePassReward> BattlePassRewards;
  RECORD(RequiredPointsCount, FreeRewards, BattlePassRewards)
};

/// One season.
struct BattlePassSeason {
  Text Id;
  Text NameLocalizationKey;
  List<BattlePassLevel> Levels;
  RECORD(Id, NameLocalizationKey, Levels)
};

/// The seasons, which repeat in a cycle.
struct BattlePassConfig {
  Text OpenBattlePassLocalizationKey;
  Text BattlePassNameLocalizationKey;
  Text FreeRewardsLocalizationKey;
  Text BattlePassRewardsLocalizationKey;
  Text LastLevelDescriptionLocalizationKey;
  Text TimerDescriptionLocalizationKey;
  Text PointsItemType;                // the item that counts as a season point
  int64_t FirstSeasonStartTicks = 0;  // 100 ns since the year 1, UTC
  int32_t SeasonDurationSeconds = 0;
  List<BattlePassSeason> Seasons;
  RECORD(OpenBattlePassLocalizationKey, BattlePassNameLocalizationKey, FreeRewardsLocalizationKey,
         BattlePassRewardsLocalizationKey, LastLevelDescriptionLocalizationKey, TimerDescriptionLocalizationKey,
         PointsItemType, FirstSeasonStartTicks, SeasonDurationSeconds, Seasons)

  /// Throws when there are no seasons, or their duration is not positive.
  void AfterRead() const;
};

}  // namespace Network::Shared::Configs::BattlePass
