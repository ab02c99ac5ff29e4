/*
 * Keeps a small set of offered quests in the profile and replaces it on a refresh, which is free
 * once the period has passed and otherwise paid. A refresh first settles the old quests through
 * QuestsService, then stamps the time and draws new ones from the pool. Drawing a quest only
 * offers it; starting it takes a separate operation. When QuestsService reports a claimed reward,
 * the quest is marked as finished here.
 */
#include "shared/rules/quests/DailyQuestsService.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Quests {

DailyQuestsService::DailyQuestsService(SharedContext& sharedContext, ProfileDailyQuestsState& profileDailyQuestsState,
                                       QuestsService& questsService, const DailyQuestsConfig& dailyQuestsConfig,
                                       RandomService& randomService,
                                       PlayerExperience::PlayerLevelService& playerLevelService,
                                       Inventory::PlayerInventoryService& playerInventoryService,
                                       OperationCallbacksQueue& operationCallbacksQueue)
    : Handles(sharedContext),
      DailyQuestAdded(operationCallbacksQueue),
      DailyQuestRemoved(operationCallbacksQueue),
      DailyQuestsRefreshed(operationCallbacksQueue),
      _state(profileDailyQuestsState),
      _questsService(questsService),
      _dailyQuestsConfig(dailyQuestsConfig),
      _randomService(randomService),
      _playerLevelService(playerLevelService),
      _playerInventoryService(playerInventoryService) {
  questsService.QuestRewardClaimedInternal.Subscribe(_subscriptions, this, &DailyQuestsService::OnQuestRewardClaimed);
}

bool DailyQuestsService::GetQuestFinished(const Text& questId) const {
  return Contains(_state.FinishedQuests, questId);
}

// With a last refresh at 1000 s and a period of 100 s, the next is at 1100 s. At 850 s the last
// refresh counts as ahead, since 950 < 1000, and the result is 100 s after tick zero.
DateTime DailyQuestsService::GetNextRefresh(DateTime utcTime) const {
  int32_t period = _dailyQuestsConfig.QuestsRefreshRateSeconds;
  // A last refresh far in the future, from a clock that was set wrong, must not block new quests until then.
  bool wasAhead = utcTime.AddSeconds(period) < DateTime{_state.LastRefreshTicks};
  return DateTime{wasAhead ? 0 : _state.LastRefreshTicks}.AddSeconds(period);
}

int64_t DailyQuestsService::GetNextRefreshSeconds(DateTime utcTime) const {
  // The default rounding mode rounds halves to even.
  return std::llrint(double(SubtractSaturated(GetNextRefresh(utcTime).Ticks, utcTime.Ticks)) /
                     DateTime::TicksPerSecond);
}

void DailyQuestsService::Process(const RefreshDailyQuestsOperation& operation, DateTime utcTime) {
  bool paid = utcTime < GetNextRefresh(utcTime);
  if (paid) {
    const PriceItem price[] = {{_dailyQuestsConfig.CurrencyItemType, _dailyQuestsConfig.Price}};
    bool hasQuests = std::ranges::any_of(_dailyQuestsConfig.QuestsPool, [&](auto& item) { return SuitsHero(item); });
    if (!operation.AllowPurchase || !hasQuests || !_playerInventoryService.CheckPayment(price)) return;
    // Room freed by paying the price counts here. This comes before Pay, so a refusal costs
    // nothing and leaves the quests as they were.
    if (!_questsService.RewardsFit(CurrentQuests(), price)) return _playerInventoryService.ItemTakeFailed.Enqueue();
    _playerInventoryService.Pay(price);
  }
  RemoveCurrentQuests();
  // A paid refresh is stamped too, so it restarts the wait for the free one.
  _state.LastRefreshTicks = utcTime.Ticks;
  DrawQuests();
  DailyQuestsRefreshed.Enqueue(paid);
}

void DailyQuestsService::RemoveCurrentQuests() {
  List<Text> waiting;  // for room in the backpack, to be claimed later
  for (const Text& questId : std::vector(CurrentQuests().begin(), CurrentQuests().end())) {
    if (!_questsService.RewardsFit({&questId, 1})) {
      waiting.push_back(questId);
      continue;
    }
    // Read before the claim and the cancel, which erase the entry. GetQuestCompleted is also true
    // without an entry, so GetQuestInProgress keeps a quest that was never started from passing as
    // finished.
    bool finished = GetQuestFinished(questId) ||
                    (_questsService.GetQuestInProgress(questId) && _questsService.GetQuestCompleted(questId));
    // A completed quest loses its entry in the claim, and the cancel then does nothing. An
    // incomplete one is passed over by the claim and dropped by the cancel.
    _questsService.TryClaimQuestReward(questId);
    _questsService.CancelQuest(questId);
    DailyQuestRemoved.Enqueue(questId, finished);
  }
  _state.CurrentQuests = std::move(waiting);
  // Cleared after the loop, because claims made there add to this list through
  // OnQuestRewardClaimed.
  _state.FinishedQuests.clear();
  _state.QuestsInCooldown.clear();  // no cooldown: the previous quests may be picked again at once
}

void DailyQuestsService::DrawQuests() {
  std::vector<Text> pool;
  for (const QuestPoolItem& item : _dailyQuestsConfig.QuestsPool)
    if (SuitsHero(item) && !Contains(CurrentQuests(), item.QuestId)) pool.push_back(item.QuestId);
  // Quests kept for want of room count too: with a count of 3 and one kept, two are drawn. A pool
  // that runs out leaves fewer.
  while (int32_t(CurrentQuests().size()) < _dailyQuestsConfig.QuestsCount && !pool.empty()) {
    auto drawn = pool.begin() + _randomService.NextInt(0, int32_t(pool.size()));
    _state.CurrentQuests.push_back(*drawn);
    DailyQuestAdded.Enqueue(*drawn);
    pool.erase(drawn);
  }
}

// Both bounds are inclusive: a range of 5 to 10 suits levels 5 and 10.
bool DailyQuestsService::SuitsHero(const QuestPoolItem& item) const {
  int32_t level = _playerLevelService.Level();
  return item.MinLevel <= level && level <= item.MaxLevel;
}

void DailyQuestsService::Process(const StartDailyQuestOperation& operation, DateTime) {
  if (Contains(CurrentQuests(), operation.QuestId)) _questsService.StartQuest(operation.QuestId);
}

void DailyQuestsService::OnQuestRewardClaimed(const Text& questId) {
  if (Contains(CurrentQuests(), questId)) _state.FinishedQuests.push_back(questId);
}

}  // namespace Backend::Shared::Services::Quests

template struct Core::Service<Backend::Shared::Services::Quests::DailyQuestsService>;
