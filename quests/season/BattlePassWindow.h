/*
 * Declares the battle pass window and the two widgets that its ladder is made of. The window owns
 * the logic: it creates the level widgets, puts reward widgets under their roots and tells each
 * reward which state to show. It decides nothing about rewards itself, but asks through
 * `GetRewardState` and reports clicks through `RewardClicked`. Values that change arrive through
 * the reactive references in `SetupData`; the rest is fixed once set up.
 */
#pragma once
#include "engine/ui/controls/ScrollView.h"
#include "items/cards/IItemInfoProvider.h"
#include "quests/season/BattlePassWidget.h"
#include "ui/builder/WindowBase.h"
#include "ui/items/InventoryItemWidget.h"
#include "ui/notifications/NotificationsContainer.h"

namespace Features::BattlePass {

using Items::ItemInstance;

// Ready means that the level is reached and the reward not yet claimed.
enum class RewardState { Locked, Ready, Claimed };

/// One reward on the ladder.
class BattlePassRewardItemWidget : public Component {
public:
  struct SetupData {
    Text Id;
    ItemInstance Item;  // for display only
  };
  // Creates the item's widget and returns it so that the window can subscribe to its clicks. Each
  // call adds another widget, so call it once.
  Items::Views::InventoryItemWidget& Setup(const SetupData& reward, const Items::IItemDataProvider& itemDataProvider);
  void Show(RewardState state);

  RECORD(_itemWidgetPrefab, _itemContainerRoot, _readyToClaim, _claimedRoot)

private:
  const Items::Views::InventoryItemWidget* _itemWidgetPrefab = nullptr;
  Handle<Transform> _itemContainerRoot;
  Handle<SceneObject> _readyToClaim;
  Handle<SceneObject> _claimedRoot;
};

/// One level of the ladder: the free rewards above, the premium rewards below.
class BattlePassLevelWidget : public Component {
public:
  // The window adds reward widgets under these two roots.
  Transform& FreeRewardsRoot() { return *_freeReward; }
  Transform& PremiumRewardsRoot() { return *_premiumReward; }
  TextLabel& Level() { return *_level; }
  TextLabel& Progress() { return *_progress; }

  RECORD(_freeReward, _premiumReward, _level, _progress)

private:
  Handle<Transform> _freeReward;
  Handle<Transform> _premiumReward;
  Handle<TextLabel> _level;
  Handle<TextLabel> _progress;
};

/// The season: a ladder that the player climbs with his points, and what waits on each step.
class BattlePassWindow : public UIBuilder::WindowBase, public Items::Info::IItemInfoProvider {
public:
  struct LevelData {
    std::vector<BattlePassRewardItemWidget::SetupData> FreeRewards;
    std::vector<BattlePassRewardItemWidget::SetupData> PremiumRewards;
  };
  // The timer, the progress and the item data provider are references and must outlive the window.
  struct SetupData {
    std::function<void()> OnClose;
    std::string SeasonName;
    const IReadOnlyReactiveValue<std::string>& Timer;
    std::string FreeRewards;  // headings
    std::string BattlePassRewards;
    std::string LastLevelText;
    std::vector<LevelData> Levels;
    const IReadOnlyReactiveValue<SeasonProgress>& Progress;  // also raised when a reward's state changes
    std::function<RewardState(const Text& rewardId)> GetRewardState;
    const Items::IItemDataProvider& ItemDataProvider;
  };
  void Setup(const SetupData& setupData, Canvas& canvas);

  Notifications::NotificationsContainer& NotificationsContainer() { return *_notificationsContainer; }

  // Carries the reward's id, whatever its state; the subscriber checks whether it can be claimed.
  Event<Text> RewardClicked;

  RECORD(_levelWidgetPrefab, _rewardItemWidgetPrefab, _seasonName, _timer, _freeRewards, _battlePassRewards,
         _lastLevelText, _closeButton, _levelsRoot, _fill, _scrollRect, _notificationsContainer)

private:
  void AddRewards(std::span<const BattlePassRewardItemWidget::SetupData> rewards, Transform& root,
                  const Items::IItemDataProvider& itemDataProvider);
  void Show(const SeasonProgress& progress);
  void ScrollToNextReward(const SetupData& setupData);

  // The two prefabs are only copied from, never shown or changed.
  const BattlePassLevelWidget* _levelWidgetPrefab = nullptr;
  const BattlePassRewardItemWidget* _rewardItemWidgetPrefab = nullptr;
  Handle<TextLabel> _seasonName;
  Handle<TextLabel> _timer;
  Handle<TextLabel> _freeRewards;
  Handle<TextLabel> _battlePassRewards;
  Handle<TextLabel> _lastLevelText;
  Handle<Button> _closeButton;
  Handle<Transform> _levelsRoot;
  Handle<Player::FillController> _fill;
  Handle<ScrollView> _scrollRect;
  Handle<Notifications::NotificationsContainer> _notificationsContainer;

  // A copy from the setup data, as it is needed at each change of progress.
  std::function<RewardState(const Text& rewardId)> _getRewardState;
  // In ladder order: index 0 is level 1.
  std::vector<Handle<BattlePassLevelWidget>> _levels;
  // By reward id, free and premium together.
  std::map<Text, Handle<BattlePassRewardItemWidget>> _rewards;
  Subscriptions _subscriptions;
};

}  // namespace Features::BattlePass
