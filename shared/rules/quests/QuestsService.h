#pragma once
#include "core/container/Container.h"
#include "shared/data/configs/QuestsConfigs.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "shared/rules/quests/QuestScript.h"

namespace Backend::Shared::Services::Quests {

/// The quests that the player is on. A quest has its entry in the profile from its start until its reward is claimed,
/// so one without an entry counts as done.
class QuestsService : public Handles<ProcessQuestObjectiveProgressOperation, ClaimQuestRewardOperation> {
public:
  QuestsService(SharedContext& sharedContext, const QuestsConfig& questsConfig, ProfileQuestsState& profileQuestsState,
                OperationCallbacksQueue& operationCallbacksQueue, Inventory::ItemsService& itemsService,
                Inventory::PlayerInventoryService& playerInventoryService, Container& scriptsContainer,
                ISharedLogger& sharedLogger);

  OperationCallback<Text, Text, int64_t> QuestObjectiveProgressUpdated;  // quest, objective, progress
  OperationCallback<Text> QuestStarted;
  OperationCallback<Text> QuestCompleted;
  OperationCallback<Text> QuestRewardClaimed;
  OperationCallback<Text> QuestCanceled;
  OperationCallback<Text> QuestRemoved;

  /// Raised synchronously, for other shared services.
  Event<Text> QuestCompletedInternal;
  Event<Text> QuestRewardClaimedInternal;

  bool GetQuestExists(const Text& questId) const { return FindQuest(questId); }
  std::vector<Text> CurrentQuests() const;
  bool GetQuestInProgress(const Text& questId) const { return FindProgress(questId); }
  bool GetQuestCompleted(const Text& questId) const;
  bool GetQuestRewardClaimed(const Text& questId) const;
  int64_t GetQuestObjectiveProgress(const Text& questId, const Text& objectiveId) const;
  bool GetQuestObjectiveCompleted(const Text& questId, const Text& objectiveId) const;

  /// Whether a current quest has an objective of this type. Trackers check this before they report an event.
  bool GetObjectiveTrackingRequired(const Text& objectiveType) const;

  void StartQuest(const Text& questId);
  void CancelQuest(const Text& questId);

  /// Whether the rewards of those quests that are completed all fit together, once the player has paid the price.
  bool RewardsFit(std::span<const Text> questIds, std::span<const PriceItem> price = {}) const;

  /// Gives a completed quest's rewards. If they do not all fit the quest stays.
  void TryClaimQuestReward(const Text& questId);

  void Process(const ProcessQuestObjectiveProgressOperation& operation, DateTime utcTime) override;
  void Process(const ClaimQuestRewardOperation& operation, DateTime utcTime) override;

private:
  QuestProgress* FindProgress(const Text& questId) const;
  const Quest* FindQuest(const Text& questId) const;

  std::vector<const QuestObjective*> FindCounting(const Quest& quest,
                                                  const ProcessQuestObjectiveProgressOperation& event) const;
  void Advance(const Text& questId, const QuestObjective& objective, int64_t count);
  bool AreObjectivesMet(const Quest& quest) const;
  void RunQuestScripts(const Text& questId);
  void StopQuestScripts(const Text& questId);

  const QuestsConfig& _questsConfig;
  ProfileQuestsState& _profileQuestsState;
  Inventory::ItemsService& _itemsService;
  Inventory::PlayerInventoryService& _playerInventoryService;
  Container& _scriptsContainer;
  std::map<Text, std::vector<std::unique_ptr<QuestScript>>> _questScripts;
};

}  // namespace Backend::Shared::Services::Quests
