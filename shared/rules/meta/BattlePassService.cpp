/*
 * Runs battle pass seasons by the clock and hands out their rewards. The running season follows
 * from the time alone, while the profile keeps the season it last entered and the rewards claimed
 * in it. A refresh moves the profile to the running season, and until then levels and claims go by
 * the stored one. The level is worked out from the points item on each request, so whatever adds
 * or removes points changes it at once.
 */
#include "shared/rules/meta/BattlePassService.h"

#include "core/container/Service.h"
#include "shared/rules/inventory/InventoryForecast.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::BattlePass {

BattlePassService::BattlePassService(SharedContext& sharedContext, const BattlePassConfig& battlePassConfig,
                                     ProfileBattlePassState& profileBattlePassState,
                                     OperationCallbacksQueue& operationCallbacksQueue,
                                     Inventory::ItemsService& itemsService,
                                     Inventory::PlayerInventoryService& playerInventoryService)
    : Handles(sharedContext),
      SeasonUpdated(operationCallbacksQueue),
      RewardClaimed(operationCallbacksQueue),
      RewardUnClaimed(operationCallbacksQueue),
      _battlePassConfig(battlePassConfig),
      _state(profileBattlePassState),
      _itemsService(itemsService),
      _playerInventoryService(playerInventoryService) {}

int64_t BattlePassService::CurrentPointsCount() const {
  return _playerInventoryService.GetItemCount(_battlePassConfig.PointsItemType);
}

// Each requirement is the cost of one level, not a running total. With requirements of 10, 20 and
// 30 and 35 points, 25 remain after the first level and 5 after the second, and the third isn't
// covered, so the level is 2. Hitting a requirement exactly is enough.
int32_t BattlePassService::CurrentLevel() const {
  const BattlePassSeason* season = FindCurrentSeason();
  if (!season) return 0;
  int64_t points = CurrentPointsCount();
  int32_t level = 0;
  for (const BattlePassLevel& next : season->Levels) {
    points = SubtractSaturated(points, next.RequiredPointsCount);
    if (points < 0) break;
    level++;
  }
  return level;
}

bool BattlePassService::GetRewardClaimed(const Text& rewardId) const {
  return Contains(_state.ClaimedRewards, rewardId);
}

int32_t BattlePassService::GetSeasonExpirationSeconds(DateTime utcTime) const {
  if (GetRunningSeason(utcTime).Id != CurrentSeason()) return 0;
  int32_t duration = _battlePassConfig.SeasonDurationSeconds;
  // With a duration of 100 and 250 seconds since the start, 50 remain. At the very start of a
  // season the result is the full duration.
  return duration - GetSecondsSinceStart(utcTime) % duration;
}

int32_t BattlePassService::GetSecondsSinceStart(DateTime utcTime) const {
  // Any time before the first season counts as its start.
  return std::max(
      0, int32_t(SubtractSaturated(utcTime.Ticks, _battlePassConfig.FirstSeasonStartTicks) / DateTime::TicksPerSecond));
}

// The list of seasons repeats: with three of them, the fourth period runs the first again. The
// configuration must have at least one season and a duration other than zero, since both are
// divisors here.
const BattlePassSeason& BattlePassService::GetRunningSeason(DateTime utcTime) const {
  int32_t index = GetSecondsSinceStart(utcTime) / _battlePassConfig.SeasonDurationSeconds;
  return _battlePassConfig.Seasons[size_t(index) % _battlePassConfig.Seasons.size()];
}

DateTime BattlePassService::GetSeasonStart(DateTime utcTime) const {
  int32_t seconds = GetSecondsSinceStart(utcTime);
  // Rounds down to a whole season: 250 seconds with a duration of 100 become 200.
  return DateTime{_battlePassConfig.FirstSeasonStartTicks}.AddSeconds(
      seconds - seconds % _battlePassConfig.SeasonDurationSeconds);
}

const BattlePassSeason* BattlePassService::FindCurrentSeason() const {
  return Find(_battlePassConfig.Seasons, &BattlePassSeason::Id, CurrentSeason());
}

void BattlePassService::Process(const RefreshBattlePassSeasonOperation&, DateTime utcTime) {
  const BattlePassSeason& season = GetRunningSeason(utcTime);
  if (season.Id == CurrentSeason()) return;
  // The points go together with the claims, or the new season would begin with levels already
  // reached.
  _playerInventoryService.RemoveItemTypesFromPlayer(_battlePassConfig.PointsItemType, CurrentPointsCount());
  _state.CurrentSeason = season.Id;
  _state.ClaimedRewards.clear();
  SeasonUpdated.Enqueue(season.Id);
}

void BattlePassService::Process(const ClaimBattlePassRewardOperation& operation, DateTime) {
  const BattlePassReward* reward = FindReachedReward(operation.RewardId);
  if (!reward || GetRewardClaimed(reward->Id)) return;
  if (_itemsService.SkipUnknown(reward->ItemType, "the battle pass")) return;
  if (!Inventory::InventoryForecast(_playerInventoryService, _itemsService)
           .TryAddItemsOfType(reward->ItemType, reward->Count))
    return _playerInventoryService.ItemTakeFailed.Enqueue();
  // The season can't be null here: a reward was found, so at least one of its levels has been
  // reached.
  const List<BattlePassLevel>& levels = FindCurrentSeason()->Levels;
  // Determined before the reward is added, because a reward that is itself the points item would
  // change the level.
  bool lastLevelReached = CurrentLevel() == int32_t(levels.size());

  _playerInventoryService.AddItemsOfTypeToPlayer(reward->ItemType, reward->Count);
  _state.ClaimedRewards.push_back(reward->Id);
  RewardClaimed.Enqueue(reward->Id);
  if (lastLevelReached) RecycleLastLevel(levels.back());
}

// Looks only through the levels already reached, so a reward from a later level is treated like an
// unknown id.
const BattlePassReward* BattlePassService::FindReachedReward(const Text& rewardId) const {
  int32_t reached = CurrentLevel();
  for (int32_t i = 0; i < reached; i++) {
    const BattlePassLevel& level = FindCurrentSeason()->Levels[i];
    for (auto* track : {&level.FreeRewards, &level.BattlePassRewards})
      if (auto* reward = Find(*track, &BattlePassReward::Id, rewardId)) return reward;
  }
  return nullptr;
}

// Runs after every claim made with the last level reached, even of an earlier level's reward, so
// it must do nothing until both tracks of the last level are claimed.
void BattlePassService::RecycleLastLevel(const BattlePassLevel& level) {
  std::vector<Text> rewards;
  for (auto* track : {&level.FreeRewards, &level.BattlePassRewards})
    for (const BattlePassReward& reward : *track)
      if (_itemsService.HasType(reward.ItemType)) rewards.push_back(reward.Id);  // unknown ones can't be claimed
  // all_of holds for an empty list. Without the first check, a last level with no known rewards
  // would cost its points at every claim.
  if (rewards.empty() || !std::ranges::all_of(rewards, [&](const Text& id) { return GetRewardClaimed(id); })) return;

  // Takes the cost of the last level alone, so a surplus counts towards the next round. With
  // requirements of 10, 20 and 30, 95 points become 65 and the last level is still reached, while
  // 60 become 30 and the level drops to 2.
  _playerInventoryService.RemoveItemTypesFromPlayer(_battlePassConfig.PointsItemType, level.RequiredPointsCount);
  for (const Text& id : rewards)
    if (Remove(_state.ClaimedRewards, id)) RewardUnClaimed.Enqueue(id);
}

void BattlePassService::Process(const AddSeasonPointsTestOperation&, DateTime) {
  // The forecast comes first, so that a refusal leaves the inventory as it was.
  if (!Inventory::InventoryForecast(_playerInventoryService, _itemsService).TryAddItemsOfType("seasonPoints", 1))
    return _playerInventoryService.ItemTakeFailed.Enqueue();
  _playerInventoryService.AddItemsOfTypeToPlayer("seasonPoints", 1);
}

}  // namespace Backend::Shared::Services::BattlePass

template struct Core::Service<Backend::Shared::Services::BattlePass::BattlePassService>;
