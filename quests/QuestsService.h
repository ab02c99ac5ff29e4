/*
 * Declares the link between the shared quest rules and the quest HUD: private handlers react to
 * the rules' events, and Show and Describe turn quest data into what the HUD displays.
 */
#pragma once
#include "quests/QuestHUD.h"
#include "quests/QuestTexts.h"
#include "shared/rules/quests/QuestsService.h"
#include "units/feedback/HUDUIService.h"

namespace Features::Quests {

using SharedQuestsService = Backend::Shared::Services::Quests::QuestsService;

/// Shows the active quests and their progress in the HUD.
class QuestsService {
public:
  QuestsService(SharedQuestsService& sharedQuestsService, const QuestTexts& questTexts,
                const Player::HUDUIService& hudService);

private:
  void OnQuestStarted(const Text& questId);
  void OnObjectiveProgress(const Text& questId, const Text& objectiveId, int64_t progress);
  void OnQuestCompleted(const Text& questId);
  void OnQuestRewardClaimed(const Text& questId);
  void OnQuestRemoved(const Text& questId);

  void Show(const Quest& quest);
  QuestHUDObjectiveWidget::SetupData Describe(const Quest& quest, const QuestObjective& objective) const;

  // Const, because after construction the rules are only read; subscribing needs the constructor's
  // non-const reference.
  const SharedQuestsService& _sharedQuestsService;
  const QuestTexts& _questTexts;
  Handle<QuestHUD> _questHUD;
  // Declared last, so it is destroyed before the fields that the handlers use.
  Subscriptions _subscriptions;
};

}  // namespace Features::Quests
