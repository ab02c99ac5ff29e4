/*
 * Keeps the quest HUD in step with the shared quest rules. The constructor subscribes to the
 * rules' events and then fills the HUD with the quests that are already current. After that a
 * started quest is added through Show, a progress event rewrites one objective line through
 * Describe, and a removal event takes the quest off. Completion and reward claims only log and
 * play a sound, so a completed quest stays in the HUD until it is removed.
 */
#include "quests/QuestsService.h"

#include "core/container/Service.h"
#include "engine/base/Log.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::Quests {

namespace {

constexpr const char* QuestSound = "Sounds/Quest";

}  // namespace

QuestsService::QuestsService(SharedQuestsService& sharedQuestsService, const QuestTexts& questTexts,
                             const Player::HUDUIService& hudService)
    : _sharedQuestsService(sharedQuestsService),
      _questTexts(questTexts),
      _questHUD(hudService.View().GetObject().FindInChildren<QuestHUD>(true)) {
  sharedQuestsService.QuestCompleted.Subscribe(_subscriptions, this, &QuestsService::OnQuestCompleted);
  sharedQuestsService.QuestStarted.Subscribe(_subscriptions, this, &QuestsService::OnQuestStarted);
  sharedQuestsService.QuestRewardClaimed.Subscribe(_subscriptions, this, &QuestsService::OnQuestRewardClaimed);
  sharedQuestsService.QuestObjectiveProgressUpdated.Subscribe(_subscriptions, this,
                                                              &QuestsService::OnObjectiveProgress);
  sharedQuestsService.QuestRemoved.Subscribe(_subscriptions, this, &QuestsService::OnQuestRemoved);

  // Quests without an entry in the quest texts are left out, and they do not count when deciding
  // whether the panel is shown.
  std::vector<const Quest*> quests;
  for (const Text& questId : sharedQuestsService.CurrentQuests())
    if (const Quest* quest = questTexts.Find(questId)) quests.push_back(quest);
  // Highest priority first. The sort is stable, so priorities 1, 3, 3 give the two 3s in their
  // current order and then the 1.
  std::ranges::stable_sort(quests, std::greater(), &Quest::ShowPriority);
  for (const Quest* quest : quests) Show(*quest);
  _questHUD->GetObject().SetActive(!quests.empty());
}

void QuestsService::OnQuestStarted(const Text& questId) {
  Log::Info("quest started {}", questId);
  const Quest* quest = _questTexts.Find(questId);
  if (!quest) return;
  Sounds::PlayInterfaceSound(QuestSound);
  Show(*quest);
  _questHUD->GetObject().SetActive(true);
}

void QuestsService::OnObjectiveProgress(const Text& questId, const Text& objectiveId, int64_t progress) {
  Log::Info("quest progress update {} {} {}", questId, objectiveId, progress);
  const Quest* quest = _questTexts.Find(questId);
  // An auto-claimed quest is already removed when its last progress event arrives.
  if (!quest || !_sharedQuestsService.GetQuestInProgress(questId)) return;
  // An objective id that the quest does not have is ignored. Describe reads the count from the
  // rules again, so the progress argument serves only the log.
  auto objective = std::ranges::find(quest->Objectives, objectiveId, &QuestObjective::Id);
  if (objective != quest->Objectives.end()) _questHUD->UpdateObjective(questId, Describe(*quest, *objective));
}

void QuestsService::OnQuestCompleted(const Text& questId) {
  Log::Info("quest completed {}", questId);
  Sounds::PlayInterfaceSound(QuestSound);
}

void QuestsService::OnQuestRewardClaimed(const Text& questId) {
  Log::Info("quest reward claimed {}", questId);
  Sounds::PlayInterfaceSound("Sounds/Coins");
}

void QuestsService::OnQuestRemoved(const Text& questId) {
  _questHUD->Remove(questId);
  // One panel serves all quests, so it is hidden only when the rules list no current quest.
  _questHUD->GetObject().SetActive(!_sharedQuestsService.CurrentQuests().empty());
}

void QuestsService::Show(const Quest& quest) {
  // The objective list starts empty and is filled in the order of the quest's own objectives. A
  // quest that is already under way shows its present counts.
  QuestHUDWidget::SetupData shown{
      quest.Id, _questTexts.Localize(quest.NameLocalizationKey), {}, quest.ShowPriority.ToFloat()};
  for (const QuestObjective& objective : quest.Objectives) shown.Objectives.push_back(Describe(quest, objective));
  _questHUD->Add(shown);
}

QuestHUDObjectiveWidget::SetupData QuestsService::Describe(const Quest& quest, const QuestObjective& objective) const {
  // With 3 of 15 gathered the line ends in "(3/15)" and is not marked done; from 15 on it is.
  int64_t progress = _sharedQuestsService.GetQuestObjectiveProgress(quest.Id, objective.Id);
  // A non-breaking space keeps the count beside the last word.
  return {objective.Id, fmt::format("{}\u00a0({}/{})", _questTexts.Describe(objective), progress, objective.Count),
          progress >= objective.Count};
}

}  // namespace Features::Quests

template struct Core::Service<Features::Quests::QuestsService>;
