/*
 * Takes quests through their life in the profile: StartQuest adds an entry, progress events raise
 * the objectives' counts, completion sets a flag, and claiming or cancelling erases the entry.
 * FindProgress looks up that entry and FindQuest the configuration, and either can be missing
 * without the other. Scripts run until the quest is completed or cancelled. Callbacks for the
 * outside are enqueued, while the internal events are raised at once, so their subscribers can
 * change the quest list in the middle of a method.
 */
#include "shared/rules/quests/QuestsService.h"

#include "core/container/Service.h"
#include "shared/rules/inventory/InventoryForecast.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/Numbers.h"
#include "shared/rules/quests/AddUnitLootScript.h"
#include "shared/rules/quests/QuestConditions.h"
#include "shared/rules/SharedContext.h"
#include "shared/rules/UnknownContent.h"

namespace Backend::Shared::Services::Quests {

namespace {

/// The script for a configuration, or null: most kinds run in the client alone.
std::unique_ptr<QuestScript> MakeScript(const QuestScriptConfig& config, Container& container) {
  // The typeid comparison needs the exact type: a configuration class derived from this one would
  // get no script.
  if (typeid(config) == typeid(AddUnitLootScriptConfig)) return container.CreateInstance<Scripts::AddUnitLootScript>();
  return nullptr;
}

}  // namespace

QuestsService::QuestsService(SharedContext& sharedContext, const QuestsConfig& questsConfig,
                             ProfileQuestsState& profileQuestsState, OperationCallbacksQueue& operationCallbacksQueue,
                             Inventory::ItemsService& itemsService,
                             Inventory::PlayerInventoryService& playerInventoryService, Container& scriptsContainer,
                             ISharedLogger& sharedLogger)
    : Handles(sharedContext),
      QuestObjectiveProgressUpdated(operationCallbacksQueue),
      QuestStarted(operationCallbacksQueue),
      QuestCompleted(operationCallbacksQueue),
      QuestRewardClaimed(operationCallbacksQueue),
      QuestCanceled(operationCallbacksQueue),
      QuestRemoved(operationCallbacksQueue),
      _questsConfig(questsConfig),
      _profileQuestsState(profileQuestsState),
      _itemsService(itemsService),
      _playerInventoryService(playerInventoryService),
      _scriptsContainer(scriptsContainer) {
  for (const QuestProgress& progress : _profileQuestsState.Quests)
    if (!FindQuest(progress.QuestId)) WarnOfSkipped(sharedLogger, "quest", progress.QuestId, "the profile");
  // Scripts live only in memory, so those of unfinished quests are run again from the profile.
  for (const Text& questId : CurrentQuests()) RunQuestScripts(questId);
}

std::vector<Text> QuestsService::CurrentQuests() const {
  // A quest that is no longer configured keeps its entry in the profile, but is not current.
  std::vector<Text> quests;
  for (const QuestProgress& progress : _profileQuestsState.Quests)
    if (FindQuest(progress.QuestId)) quests.push_back(progress.QuestId);
  return quests;
}

// True also for a quest that was never started. Callers that must tell the two apart ask
// GetQuestInProgress as well.
bool QuestsService::GetQuestCompleted(const Text& questId) const {
  auto* progress = FindProgress(questId);
  return !progress || progress->QuestCompleted;
}

bool QuestsService::GetQuestRewardClaimed(const Text& questId) const {
  auto* progress = FindProgress(questId);
  return !progress || progress->RewardClaimed;
}

int64_t QuestsService::GetQuestObjectiveProgress(const Text& questId, const Text& objectiveId) const {
  auto* progress = FindProgress(questId);
  if (!progress) return 0;
  auto objective = progress->Progress.find(objectiveId);
  return objective == progress->Progress.end() ? 0 : objective->second;
}

// Unlike GetQuestCompleted, this is false for a quest without an entry. It is also false for an
// objective that has no recorded progress yet, even if its Count were 0.
bool QuestsService::GetQuestObjectiveCompleted(const Text& questId, const Text& objectiveId) const {
  auto* progress = FindProgress(questId);
  const Quest* quest = FindQuest(questId);
  if (!progress || !quest || !progress->Progress.contains(objectiveId)) return false;
  auto* objective = Find(quest->Objectives, &QuestObjective::Id, objectiveId);
  return objective && GetQuestObjectiveProgress(questId, objectiveId) >= objective->Count;
}

// Completed quests that await their claim are included. FindQuest cannot give null here, because
// CurrentQuests leaves out quests without a configuration.
bool QuestsService::GetObjectiveTrackingRequired(const Text& objectiveType) const {
  return std::ranges::any_of(CurrentQuests(), [&](const Text& questId) {
    return Find(FindQuest(questId)->Objectives, &QuestObjective::ObjectiveType, objectiveType);
  });
}

void QuestsService::StartQuest(const Text& questId) {
  // Starting a quest that already has an entry keeps its progress and reports nothing.
  if (FindProgress(questId)) return;
  Get(_questsConfig.Quests, &Quest::Id, questId);
  QuestProgress progress;
  progress.QuestId = questId;
  _profileQuestsState.Quests.push_back(std::move(progress));
  // The entry must be in the profile by now: RunQuestScripts takes a quest without one for
  // completed and would run nothing.
  RunQuestScripts(questId);
  QuestStarted.Enqueue(questId);
}

void QuestsService::CancelQuest(const Text& questId) {
  if (!FindProgress(questId)) return;
  erase_if(_profileQuestsState.Quests, [&](auto& progress) { return progress.QuestId == questId; });
  StopQuestScripts(questId);
  QuestCanceled.Enqueue(questId);
  QuestRemoved.Enqueue(questId);
}

void QuestsService::Process(const ProcessQuestObjectiveProgressOperation& operation, DateTime) {
  // Find the matching objectives first, so that quests which start meanwhile don't count this event.
  std::vector<std::pair<const Quest*, std::vector<const QuestObjective*>>> quests;
  for (const Text& questId : CurrentQuests()) {
    const Quest* quest = FindQuest(questId);
    // A completed quest stays in the list with no objectives, so that the loop below can retry its
    // reward.
    quests.emplace_back(
        quest, GetQuestCompleted(questId) ? std::vector<const QuestObjective*>() : FindCounting(*quest, operation));
  }

  for (auto& [quest, objectives] : quests) {
    // Asked again because handling an earlier quest may have changed this one through an internal
    // event. A quest removed meanwhile reads as completed, and TryClaimQuestReward then finds no
    // entry and returns.
    bool isNew = !GetQuestCompleted(quest->Id);
    if (isNew) {
      for (const QuestObjective* objective : objectives) Advance(quest->Id, *objective, operation.Count);
      if (!AreObjectivesMet(*quest)) continue;
      // Set before the event is raised, so that subscribers see the quest as completed and a claim
      // is accepted.
      FindProgress(quest->Id)->QuestCompleted = true;
      StopQuestScripts(quest->Id);
      QuestCompletedInternal.Raise(quest->Id);
      QuestCompleted.Enqueue(quest->Id);
    }
    // A claim that found the backpack full is retried on every event, but raises ItemTakeFailed only once.
    if (quest->AutoClaimReward && (isNew || RewardsFit({&quest->Id, 1}))) TryClaimQuestReward(quest->Id);
  }
}

// An objective without a condition counts every event of its type. The pointers lead into the
// configuration, not the profile, so changes to the quest list leave them valid. Process calls
// this for all quests before it advances one, so an exception from Holds leaves all progress
// untouched.
std::vector<const QuestObjective*> QuestsService::FindCounting(
    const Quest& quest, const ProcessQuestObjectiveProgressOperation& event) const {
  std::vector<const QuestObjective*> objectives;
  for (const QuestObjective& objective : quest.Objectives)
    if (objective.ObjectiveType == event.ObjectiveType && (!objective.Condition || Holds(*objective.Condition, event)))
      objectives.push_back(&objective);
  return objectives;
}

// Needs an existing entry, which Process ensures by advancing only quests that are not completed.
// The first event creates the objective's progress at 0. With a Count of 10, a progress of 8 and a
// count of 5, the result is 10, not 13. The saturated sum keeps a huge count from overflowing
// before the cap applies. An objective that is already full still reports its progress.
void QuestsService::Advance(const Text& questId, const QuestObjective& objective, int64_t count) {
  int64_t& progress = FindProgress(questId)->Progress[objective.Id];
  progress = std::min(objective.Count, AddSaturated(progress, count));
  QuestObjectiveProgressUpdated.Enqueue(questId, objective.Id, progress);
}

// A quest without objectives meets them trivially, so the next event processed completes it,
// whatever its type.
bool QuestsService::AreObjectivesMet(const Quest& quest) const {
  return std::ranges::all_of(quest.Objectives, [&](const QuestObjective& objective) {
    return GetQuestObjectiveProgress(quest.Id, objective.Id) >= objective.Count;
  });
}

void QuestsService::Process(const ClaimQuestRewardOperation& operation, DateTime) {
  TryClaimQuestReward(operation.QuestId);
}

void QuestsService::TryClaimQuestReward(const Text& questId) {
  auto* progress = FindProgress(questId);
  const Quest* quest = FindQuest(questId);
  if (!progress || !quest || progress->RewardClaimed || !progress->QuestCompleted) return;
  // Checked for all rewards before one is handed out, so the player never gets a part of them and
  // the quest can be claimed later.
  if (!RewardsFit({&questId, 1})) return _playerInventoryService.ItemTakeFailed.Enqueue();
  // Copied because the caller's reference may point into the entry erased below, and the id is
  // still needed after that.
  Text id = questId;
  for (const QuestItemReward& reward : quest->Rewards)
    if (!_itemsService.SkipUnknown(reward.ItemTypeId, "a quest's rewards"))
      _playerInventoryService.AddItemsOfTypeToPlayer(reward.ItemTypeId, reward.Count);
  // Erased before the event is raised, so subscribers already find the quest gone. The progress
  // pointer must not be used from here on.
  erase_if(_profileQuestsState.Quests, [&](auto& other) { return other.QuestId == id; });
  QuestRewardClaimed.Enqueue(id);
  QuestRewardClaimedInternal.Raise(id);
  QuestRemoved.Enqueue(id);
}

// One forecast serves all the quests, so their rewards compete for the same room: two rewards that
// would each fit alone can fail together. The price is taken out first, and the room it frees
// counts.
bool QuestsService::RewardsFit(std::span<const Text> questIds, std::span<const PriceItem> price) const {
  Inventory::InventoryForecast forecast(_playerInventoryService, _itemsService);
  for (const PriceItem& entry : price) forecast.RemoveItemTypes(entry.ItemType, entry.Count);
  return std::ranges::all_of(questIds, [&](const Text& questId) {
    const Quest* quest = FindQuest(questId);
    // Quests with nothing to hand out count as fitting. DailyQuestsService relies on this to
    // remove unfinished quests even when the backpack is full.
    if (!quest || GetQuestRewardClaimed(questId) || !GetQuestCompleted(questId)) return true;
    return std::ranges::all_of(quest->Rewards, [&](const QuestItemReward& reward) {
      // A reward whose type is no longer configured must not block this quest or the ones after it.
      return !_itemsService.HasType(reward.ItemTypeId) || forecast.TryAddItemsOfType(reward.ItemTypeId, reward.Count);
    });
  });
}

// The quest must be configured unless it counts as completed, as the result of FindQuest is used
// unchecked. Null configurations and kinds without a script here are skipped.
void QuestsService::RunQuestScripts(const Text& questId) {
  if (GetQuestCompleted(questId)) return;
  for (const auto& config : FindQuest(questId)->Scripts) {
    if (!config) continue;
    if (auto script = MakeScript(*config, _scriptsContainer)) {
      script->Run(*config);
      // Stored only after Run has returned, so Stop is not called on a script whose Run threw.
      _questScripts[questId].push_back(std::move(script));
    }
  }
}

// Works for a quest without scripts too: the lookup creates an empty list, which the erase removes
// again.
void QuestsService::StopQuestScripts(const Text& questId) {
  for (auto& script : _questScripts[questId]) script->Stop();
  _questScripts.erase(questId);
}

// The pointer leads into the profile's own list and allows changes although the method is const.
// Adding or erasing entries may invalidate it, so look it up again afterwards.
QuestProgress* QuestsService::FindProgress(const Text& questId) const {
  return Find(_profileQuestsState.Quests, &QuestProgress::QuestId, questId);
}

const Quest* QuestsService::FindQuest(const Text& questId) const {
  return Find(_questsConfig.Quests, &Quest::Id, questId);
}

}  // namespace Backend::Shared::Services::Quests

template struct Core::Service<Backend::Shared::Services::Quests::QuestsService>;
