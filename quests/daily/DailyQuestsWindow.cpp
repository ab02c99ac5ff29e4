/*
 * Draws the quest board from prepared data. Setup fills the window once, creates a widget for each
 * quest and then follows the controller's events to add, update or remove widgets by quest id.
 * Clicks go the other way, as AcceptQuest and ClaimReward events that carry the quest id.
 */
#include "quests/daily/DailyQuestsWindow.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "ui/controls/Binding.h"

namespace Features::Quests {

DESCRIBE(DailyQuestWidget)
DESCRIBE(DailyQuestsWindow)

void DailyQuestWidget::Setup(const SetupData& quest) {
  _name->Text = quest.Name;
  _description->Text = quest.Description;
  _rewardIcon->Picture = quest.RewardIcon;
  _rewardCount->Text = quest.RewardCount;

  // Exactly one of the accept button, the claim button and the status label is visible: Offered
  // shows the first, Completed the second, Started and Finished the third.
  bool isOffered = quest.State == DailyQuestState::Offered, isCompleted = quest.State == DailyQuestState::Completed;
  _acceptButton->GetObject().SetActive(isOffered);
  _claimRewardButton->GetObject().SetActive(isCompleted);
  _status->GetObject().SetActive(!isOffered && !isCompleted);
  // All three labels get the text, since only the one that belongs to the visible control can be
  // seen.
  for (auto* label : {&_accept, &_claim, &_status}) (*label)->Text = quest.StateText;

  bool isFinished = quest.State == DailyQuestState::Finished;
  _reward->SetActive(!isFinished);
  _canvasGroup->Alpha = isFinished ? 0.7f : 1;
}

void DailyQuestsWindow::Setup(const SetupData& setupData, Canvas&) {
  _title->Text = setupData.Title;
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
  _refreshButton->Setup(setupData.Refresh);
  Follow(setupData.RefreshTimer, _subscriptions, [this](const std::string& time) { _refreshTimer->Text = time; });

  // The quests already on the board come first; the events below report only later changes.
  for (const auto& quest : setupData.Quests) AddQuest(quest);
  setupData.QuestAdded.Subscribe(_subscriptions, this, &DailyQuestsWindow::AddQuest);
  setupData.QuestUpdated.Subscribe(_subscriptions, this, &DailyQuestsWindow::UpdateQuest);
  setupData.QuestRemoved.Subscribe(_subscriptions, this, &DailyQuestsWindow::RemoveQuest);
  _battlePassWidget->Setup(setupData.Season);
}

void DailyQuestsWindow::AddQuest(const DailyQuestWidget::SetupData& quest) {
  DailyQuestWidget& widget = Instantiate(*_questWidgetPrefab, *_questsRoot);
  widget.Setup(quest);
  // The id is copied into the handler, because the quest reference need not live until the click.
  UIControls::BindClick(widget.AcceptButton(), _subscriptions, [this, id = quest.Id] { AcceptQuest.Raise(id); });
  UIControls::BindClick(widget.ClaimRewardButton(), _subscriptions, [this, id = quest.Id] { ClaimReward.Raise(id); });
  _dailyQuests[quest.Id] = widget;
}

void DailyQuestsWindow::UpdateQuest(const DailyQuestWidget::SetupData& quest) {
  // An update for a quest without a widget is ignored.
  auto shown = _dailyQuests.find(quest.Id);
  if (shown != _dailyQuests.end()) shown->second->Setup(quest);
}

void DailyQuestsWindow::RemoveQuest(const Text& questId) {
  auto shown = _dailyQuests.find(questId);
  if (shown == _dailyQuests.end()) return;
  shown->second->GetObject().SetActive(false);  // makes room at once
  shown->second->GetObject().Destroy();
  _dailyQuests.erase(shown);
}

}  // namespace Features::Quests
