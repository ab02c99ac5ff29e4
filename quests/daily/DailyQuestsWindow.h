/*
 * Declares the quest board window, the widget for one quest and the plain data that fills both.
 * The widget knows nothing of quest rules: it receives finished texts and a state, and the state
 * decides which control it shows. The window takes its first content and its sources of later
 * changes together in one SetupData.
 */
#pragma once
#include "engine/base/Text.h"
#include "quests/season/BattlePassWidget.h"
#include "ui/builder/WindowBase.h"
#include "ui/dialogs/PurchaseButton.h"
#include "ui/notifications/NotificationsContainer.h"

namespace Features::Quests {

// The order is part of the contract: the controller uses the numeric value as an index into its
// table of state texts.
enum class DailyQuestState { Offered, Started, Completed, Finished };

/// One quest on the board: its objectives, its reward, and one button at the bottom.
class DailyQuestWidget : public Component {
public:
  struct SetupData {
    Text Id;
    std::string Name;
    std::string Description;
    const Sprite* RewardIcon = nullptr;
    std::string RewardCount;
    // Defaults to the first enumerator, Offered.
    DailyQuestState State{};
    std::string StateText;  // on the button, or in its place
  };
  void Setup(const SetupData& quest);

  Button& AcceptButton() { return *_acceptButton; }
  Button& ClaimRewardButton() { return *_claimRewardButton; }

  RECORD(_name, _description, _rewardIcon, _rewardCount, _reward, _acceptButton, _accept, _claimRewardButton, _claim,
         _status, _canvasGroup)

private:
  Handle<TextLabel> _name;
  Handle<TextLabel> _description;
  Handle<Image> _rewardIcon;
  Handle<TextLabel> _rewardCount;
  // The whole reward block, hidden once the quest is finished.
  Handle<SceneObject> _reward;
  Handle<Button> _acceptButton;
  Handle<TextLabel> _accept;
  Handle<Button> _claimRewardButton;
  Handle<TextLabel> _claim;
  // Stands in for both buttons while a quest is started or finished.
  Handle<TextLabel> _status;
  Handle<CanvasGroup> _canvasGroup;
};

/// The notice board: the quests of the day, and how far the player has come in the season.
class DailyQuestsWindow : public UIBuilder::WindowBase {
public:
  struct SetupData {
    std::string Title;
    std::function<void()> OnClose;
    UniversalAccept::PurchaseButton::SetupData Refresh;
    // A reference, like the three event sources below. The window goes on listening after Setup
    // returns, so the owner of these objects must outlive that use, and the struct can't be
    // created without them.
    const IReadOnlyReactiveValue<std::string>& RefreshTimer;  // time until the free refresh
    std::vector<DailyQuestWidget::SetupData> Quests;
    Subscribable<DailyQuestWidget::SetupData>& QuestAdded;
    Subscribable<DailyQuestWidget::SetupData>& QuestUpdated;
    Subscribable<Text>& QuestRemoved;
    BattlePass::BattlePassWidget::SetupData Season;
  };
  void Setup(const SetupData& setupData, Canvas& canvas);

  Notifications::NotificationsContainer& NotificationsContainer() { return *_notificationsContainer; }

  // Both events carry the quest id and only report the click; the window does not change the quest
  // itself.
  Event<Text> AcceptQuest;
  Event<Text> ClaimReward;

  RECORD(_title, _closeButton, _questWidgetPrefab, _questsRoot, _refreshButton, _refreshTimer, _battlePassWidget,
         _notificationsContainer)

private:
  void AddQuest(const DailyQuestWidget::SetupData& quest);
  void UpdateQuest(const DailyQuestWidget::SetupData& quest);
  void RemoveQuest(const Text& questId);

  Handle<TextLabel> _title;
  Handle<Button> _closeButton;
  // Copied once for each quest under the quests root. It is dereferenced without a fallback, so it
  // has to be set before the first quest is added.
  const DailyQuestWidget* _questWidgetPrefab = nullptr;
  Handle<Transform> _questsRoot;
  Handle<UniversalAccept::PurchaseButton> _refreshButton;
  Handle<TextLabel> _refreshTimer;
  Handle<BattlePass::BattlePassWidget> _battlePassWidget;
  Handle<Notifications::NotificationsContainer> _notificationsContainer;
  // Finds the widget of a quest by its id when an update or a removal arrives.
  std::map<Text, Handle<DailyQuestWidget>> _dailyQuests;
  Subscriptions _subscriptions;
};

}  // namespace Features::Quests
