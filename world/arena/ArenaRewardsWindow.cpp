#include "world/arena/ArenaRewardsWindow.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "ui/controls/Binding.h"

namespace Features::Leaderboard {

DESCRIBE(ArenaRewardWidget)
DESCRIBE(ArenaRewardsWindow)

void ArenaRewardWidget::Setup(const SetupData& setupData, const Items::IItemDataProvider& itemDataProvider,
                              Items::Info::IItemInfoProvider& window) {
  _place->Text = setupData.Place;
  _rewardTiles->Setup(setupData.Rewards, itemDataProvider, window);
}

void ArenaRewardsWindow::Setup(const SetupData& setupData, Canvas&) {
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
  _title->Text = setupData.Title;
  for (const auto& reward : setupData.Rewards)
    Instantiate(*_rewardWidgetPrefab, *_rewardsRoot).Setup(reward, setupData.ItemDataProvider, *this);
}

}  // namespace Features::Leaderboard
