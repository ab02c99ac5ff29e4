#pragma once
#include "shared/data/configs/BattlePassConfigs.h"
#include "shared/rules/inventory/PlayerInventoryService.h"

namespace Backend::Shared::Services::BattlePass {

/// The seasons of the battle pass, which follow each other by the clock. Season points are an item like any other; how
/// many the player holds decides on the level, and every level that he has reached lets him claim its rewards.
class BattlePassService
    : public Handles<RefreshBattlePassSeasonOperation, ClaimBattlePassRewardOperation, AddSeasonPointsTestOperation> {
public:
  BattlePassService(SharedContext& sharedContext, const BattlePassConfig& battlePassConfig,
                    ProfileBattlePassState& profileBattlePassState, OperationCallbacksQueue& operationCallbacksQueue,
                    Inventory::ItemsService& itemsService, Inventory::PlayerInventoryService& playerInventoryService);

  OperationCallback<Text> SeasonUpdated;
  OperationCallback<Text> RewardClaimed;
  OperationCallback<Text> RewardUnClaimed;  // it can be earned once more

  /// False before the first refresh, and when the season of the profile is no longer configured.
  bool Started() const { return FindCurrentSeason(); }
  const Text& CurrentSeason() const { return _state.CurrentSeason; }
  int64_t CurrentPointsCount() const;

  /// How many levels of the season the player has reached.
  int32_t CurrentLevel() const;
  bool GetRewardClaimed(const Text& rewardId) const;

  const BattlePassSeason& GetRunningSeason(DateTime utcTime) const;
  /// When the season began that runs at this time.
  DateTime GetSeasonStart(DateTime utcTime) const;

  /// 0 when the season of the profile is over.
  int32_t GetSeasonExpirationSeconds(DateTime utcTime) const;

  /// Starts the current season, unless it has started. The previous season's claims and points are cleared.
  void Process(const RefreshBattlePassSeasonOperation& operation, DateTime utcTime) override;
  void Process(const ClaimBattlePassRewardOperation& operation, DateTime utcTime) override;
  void Process(const AddSeasonPointsTestOperation& operation, DateTime utcTime) override;

private:
  int32_t GetSecondsSinceStart(DateTime utcTime) const;
  const BattlePassSeason* FindCurrentSeason() const;
  const BattlePassReward* FindReachedReward(const Text& rewardId) const;

  /// Once everything in the last level is claimed, its points are spent and it can be earned again.
  void RecycleLastLevel(const BattlePassLevel& level);

  const BattlePassConfig& _battlePassConfig;
  ProfileBattlePassState& _state;
  Inventory::ItemsService& _itemsService;
  Inventory::PlayerInventoryService& _playerInventoryService;
};

}  // namespace Backend::Shared::Services::BattlePass
