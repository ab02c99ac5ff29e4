#pragma once
#include "engine/ui/controls/Button.h"
#include "items/tiles/RewardTiles.h"
#include "ui/builder/WindowBase.h"

namespace Features::Leaderboard {

/// The rewards for one leaderboard place, or for a range of places.
class ArenaRewardWidget : public Component {
public:
  struct SetupData {
    std::string Place;
    Items::Views::Rewards Rewards;
  };
  void Setup(const SetupData& setupData, const Items::IItemDataProvider& itemDataProvider,
             Items::Info::IItemInfoProvider& window);

  RECORD(_place, _rewardTiles)

private:
  Handle<TextLabel> _place;
  Handle<Items::Views::RewardTiles> _rewardTiles;
};

/// The rewards that a leaderboard's top players receive when its period ends.
class ArenaRewardsWindow : public UIBuilder::WindowBase, public Items::Info::IItemInfoProvider {
public:
  struct SetupData {
    std::function<void()> OnClose;
    std::string Title;
    const Items::IItemDataProvider& ItemDataProvider;
    std::vector<ArenaRewardWidget::SetupData> Rewards;
  };
  void Setup(const SetupData& setupData, Canvas& canvas);

  RECORD(_closeButton, _title, _rewardWidgetPrefab, _rewardsRoot)

private:
  Handle<Button> _closeButton;
  Handle<TextLabel> _title;
  const ArenaRewardWidget* _rewardWidgetPrefab = nullptr;
  Handle<Transform> _rewardsRoot;
  Subscriptions _subscriptions;
};

}  // namespace Features::Leaderboard
