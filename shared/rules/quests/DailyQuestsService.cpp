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
    if (!operation.AllowPurchase || !hasQuests || !_playerInventoryService.Affords(price)) return;
    _playerInventoryService.Pay(price);
  }
  RemoveCurrentQuests();
  _state.LastRefreshTicks = utcTime.Ticks;
  DrawQuests();
  DailyQuestsRefreshed.Enqueue(paid);
}

void DailyQuestsService::RemoveCurrentQuests() {
  for (const Text& questId : std::vector(CurrentQuests().begin(), CurrentQuests().end())) {
    bool finished = GetQuestFinished(questId) ||
                    (_questsService.GetQuestInProgress(questId) && _questsService.GetQuestCompleted(questId));
    _questsService.TryClaimQuestReward(questId, true);
    _questsService.CancelQuest(questId);
    DailyQuestRemoved.Enqueue(questId, finished);
  }
  _state.CurrentQuests.clear();
  _state.FinishedQuests.clear();
  _state.QuestsInCooldown.clear();  // no cooldown: the previous quests may be picked again at once
}

void DailyQuestsService::DrawQuests() {
  std::vector<Text> pool;
  for (const QuestPoolItem& item : _dailyQuestsConfig.QuestsPool)
    if (SuitsHero(item)) pool.push_back(item.QuestId);
  for (int32_t i = 0; i < _dailyQuestsConfig.QuestsCount && !pool.empty(); i++) {
    auto drawn = pool.begin() + _randomService.NextInt(0, int32_t(pool.size()));
    _state.CurrentQuests.push_back(*drawn);
    DailyQuestAdded.Enqueue(*drawn);
    pool.erase(drawn);
  }
}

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
