/*
 * Builds the season's ladder and keeps it up to date. `Setup` creates a widget for each level and
 * fills both of its tracks through `AddRewards`, which also forwards clicks as window events. From
 * then on each change of progress runs `Show`, which asks for every reward's state anew. The
 * ladder itself isn't rebuilt, and the scroll position is chosen once, at the end of `Setup`.
 */
#include "quests/season/BattlePassWindow.h"

#include "core/helpers/UIExtensions.h"
#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "engine/ui/layout/Layout.h"
#include "ui/controls/Binding.h"

namespace Features::BattlePass {

DESCRIBE(BattlePassRewardItemWidget)
DESCRIBE(BattlePassLevelWidget)
DESCRIBE(BattlePassWindow)

Items::Views::InventoryItemWidget& BattlePassRewardItemWidget::Setup(const SetupData& reward,
                                                                     const Items::IItemDataProvider& itemDataProvider) {
  auto& item = Instantiate(*_itemWidgetPrefab, *_itemContainerRoot);
  item.Setup(reward.Item, itemDataProvider);
  // The template has room for an item of one cell; larger items are scaled down.
  Vector2Int cells = Items::Views::CountCells(reward.Item);
  // An item of 2 by 3 cells gets the scale 1/3. The 1 in the maximum prevents a division by zero.
  item.GetTransform().SetLocalScale(Vector3(1.0f / float(std::max({cells.x, cells.y, 1}))));
  return item;
}

// A locked reward shows neither mark.
void BattlePassRewardItemWidget::Show(RewardState state) {
  _readyToClaim->SetActive(state == RewardState::Ready);
  _claimedRoot->SetActive(state == RewardState::Claimed);
}

void BattlePassWindow::Setup(const SetupData& setupData, Canvas&) {
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
  _seasonName->Text = setupData.SeasonName;
  _freeRewards->Text = setupData.FreeRewards;
  _battlePassRewards->Text = setupData.BattlePassRewards;
  _lastLevelText->Text = setupData.LastLevelText;
  Follow(setupData.Timer, _subscriptions, [this](const std::string& time) { _timer->Text = time; });

  for (const LevelData& level : setupData.Levels) {
    auto& widget = Instantiate(*_levelWidgetPrefab, *_levelsRoot);
    _levels.push_back(widget);
    // Read after the push, so the first level is labelled 1.
    widget.Level().Text = std::to_string(_levels.size());
    AddRewards(level.FreeRewards, widget.FreeRewardsRoot(), setupData.ItemDataProvider);
    AddRewards(level.PremiumRewards, widget.PremiumRewardsRoot(), setupData.ItemDataProvider);
  }
  // Must be set before the progress is followed, because `Show` calls it.
  _getRewardState = setupData.GetRewardState;
  Follow(setupData.Progress, _subscriptions, [this](const SeasonProgress& progress) { Show(progress); });
  ScrollToNextReward(setupData);
}

void BattlePassWindow::AddRewards(std::span<const BattlePassRewardItemWidget::SetupData> rewards, Transform& root,
                                  const Items::IItemDataProvider& itemDataProvider) {
  for (const auto& reward : rewards) {
    auto& widget = Instantiate(*_rewardItemWidgetPrefab, root);
    auto& item = widget.Setup(reward, itemDataProvider);
    // The id is captured by value, since the handler runs long after the setup data may be gone.
    item.Clicked.Subscribe(_subscriptions, [this, id = reward.Id] { RewardClicked.Raise(id); });
    item.LongClicked.Subscribe(
        _subscriptions, [this, shown = reward.Item, &item] { ItemLongClicked.Raise(shown, item.UpperLeftCorner()); });
    item.LongClickEnded.Subscribe(_subscriptions, [this] { ItemLongClickEnd.Raise(); });
    // `Show` reaches rewards through this map, so ids must be unique over all levels and both
    // tracks; a repeated id would replace the earlier widget.
    _rewards[reward.Id] = widget;
  }
}

void BattlePassWindow::Show(const SeasonProgress& progress) {
  // Only the level in progress shows points; the text of the others is cleared, including that of
  // a level just completed.
  for (int32_t i = 0; i < int32_t(_levels.size()); i++)
    _levels[i]->Progress().Text = i == progress.LevelInProgress() ? progress.Text() : "";
  for (const auto& [id, widget] : _rewards) widget->Show(_getRewardState(id));
  _fill->SetFill(progress.LadderFraction());
}

// Centres the first level with a reward to claim, or else the last level reached. At level 3 with
// nothing ready that is index 2; at level 0 it is index 0.
void BattlePassWindow::ScrollToNextReward(const SetupData& setupData) {
  if (_levels.empty()) return;
  auto isReady = [&](const auto& reward) { return _getRewardState(reward.Id) == RewardState::Ready; };
  auto ready = std::ranges::find_if(setupData.Levels, [&](const LevelData& level) {
    return std::ranges::any_of(level.FreeRewards, isReady) || std::ranges::any_of(level.PremiumRewards, isReady);
  });
  size_t target = ready != setupData.Levels.end() ? size_t(ready - setupData.Levels.begin())
                                                  : size_t(std::max(setupData.Progress.Value().Level - 1, 0));
  // The levels were only just created, so their layout is computed now; scrolling needs their
  // final positions.
  Engine::Layout::RebuildNow(RectTransform::Of(_levelsRoot->GetObject()));
  ScrollToCenter(*_scrollRect, RectTransform::Of(_levels.at(target)->GetObject()));
}

}  // namespace Features::BattlePass
