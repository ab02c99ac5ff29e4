#pragma once
#include "shared/rules/hero/PlayerLevelService.h"
#include "shared/rules/quests/QuestsService.h"

namespace Backend::Shared::Services::Quests {

/// Offers a few quests a day, picked at random from those that suit the hero's level. A refresh is free when it is due,
/// and has a price before that. A finished quest whose reward finds no room is not replaced when the refresh is free,
/// and stops one that is paid for.
class DailyQuestsService : public Handles<RefreshDailyQuestsOperation, StartDailyQuestOperation> {
public:
  DailyQuestsService(SharedContext& sharedContext, ProfileDailyQuestsState& profileDailyQuestsState,
                     QuestsService& questsService, const DailyQuestsConfig& dailyQuestsConfig,
                     RandomService& randomService, PlayerExperience::PlayerLevelService& playerLevelService,
                     Inventory::PlayerInventoryService& playerInventoryService,
                     OperationCallbacksQueue& operationCallbacksQueue);

  OperationCallback<Text> DailyQuestAdded;
  OperationCallback<Text, bool> DailyQuestRemoved;  // and whether it was done
  OperationCallback<bool> DailyQuestsRefreshed;     // whether the player paid for it

  const List<Text>& CurrentQuests() const { return _state.CurrentQuests; }
  bool GetQuestFinished(const Text& questId) const;

  /// Until the next free refresh; negative when it is overdue.
  int64_t GetNextRefreshSeconds(DateTime utcTime) const;

  void Process(const RefreshDailyQuestsOperation& operation, DateTime utcTime) override;
  void Process(const StartDailyQuestOperation& operation, DateTime utcTime) override;

private:
  DateTime GetNextRefresh(DateTime utcTime) const;
  void RemoveCurrentQuests();
  void DrawQuests();
  bool SuitsHero(const QuestPoolItem& item) const;
  void OnQuestRewardClaimed(const Text& questId);

  ProfileDailyQuestsState& _state;
  QuestsService& _questsService;
  const DailyQuestsConfig& _dailyQuestsConfig;
  RandomService& _randomService;
  PlayerExperience::PlayerLevelService& _playerLevelService;
  Inventory::PlayerInventoryService& _playerInventoryService;
  Subscriptions _subscriptions;
};

}  // namespace Backend::Shared::Services::Quests
