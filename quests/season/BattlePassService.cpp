/*
 * Connects the shared battle pass rules to the widget and the window. Events from the rules and
 * the inventory, and the world update, lead to `RefreshProgress` and `RefreshSeason`, which write
 * the reactive values `_progress` and `_timer` that the UI follows. Clicks go the other way:
 * `Claim` sends an operation to the backend, and the resulting event refreshes the UI. The window
 * exists only between `OpenWindow` and `CloseWindow`, and its ladder is built once per opening.
 */
#include "quests/season/BattlePassService.h"

#include "core/container/Service.h"
#include "engine/base/Format.h"
#include "engine/base/Random.h"
#include "shared/rules/Lookup.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::BattlePass {

using namespace Backend::Shared::Operations;
using Backend::Shared::Services::Find;

BattlePassService::BattlePassService(
    const BattlePassConfig& battlePassConfig, SharedBattlePassService& sharedBattlePassService,
    const LocalizationService& localizationService, Network::IBackendService& backendService,
    UIBuilder::UIBuilderService& uiBuilderService, EngineWrappers::WorldUpdate& worldUpdate,
    const Items::ItemsService& itemsService, const SharedItemsService& sharedItemsService,
    Items::Info::ItemInfoController& itemInfoController, PlayerInventoryService& playerInventoryService,
    const Timers::TimersService& timersService, Notifications::NotificationsService& notificationsService)
    : _battlePassConfig(battlePassConfig),
      _sharedBattlePassService(sharedBattlePassService),
      _localizationService(localizationService),
      _backendService(backendService),
      _uiBuilderService(uiBuilderService),
      _itemsService(itemsService),
      _sharedItemsService(sharedItemsService),
      _itemInfoController(itemInfoController),
      _timersService(timersService),
      _notificationsService(notificationsService) {
  // The season goes first: it may run the refresh operation while `SeasonUpdated` has no
  // subscriber here yet, so the progress has to be read afterwards.
  RefreshSeason();
  RefreshProgress();

  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &BattlePassService::RefreshSeason);
  sharedBattlePassService.RewardClaimed.Subscribe(_subscriptions, [this](const Text&) {
    Sounds::PlayInterfaceSound("Sounds/Coins");
    RefreshProgress();
  });
  sharedBattlePassService.RewardUnClaimed.Subscribe(_subscriptions, [this](const Text&) { RefreshProgress(); });
  sharedBattlePassService.SeasonUpdated.Subscribe(_subscriptions, [this](const Text&) {
    RefreshProgress();
    // An open window got its name, levels and rewards when it was built, so it is closed and built
    // again for the new season. A closed one needs nothing, as `OpenWindow` reads the season
    // afresh.
    if (!_battlePassWindow) return;
    CloseWindow();
    OpenWindow();
  });
  // The points are an inventory item, so adding or removing that item type changes the progress.
  // Other items are ignored.
  auto refreshPoints = [this](const Text& itemType, int64_t) {
    if (itemType == _battlePassConfig.PointsItemType) RefreshProgress();
  };
  playerInventoryService.ItemTypeAdded.Subscribe(_subscriptions, refreshPoints);
  playerInventoryService.ItemTypeRemoved.Subscribe(_subscriptions, refreshPoints);
}

// Runs at each world update. An expired season is refreshed through an operation, after which the
// time is read again.
void BattlePassService::RefreshSeason() {
  auto getSecondsLeft = [this] {
    return _sharedBattlePassService.GetSeasonExpirationSeconds(_backendService.ServerTimeUtc());
  };
  int32_t seconds = getSecondsLeft();
  if (seconds <= 0) {
    _backendService.ProcessSharedOperation(RefreshBattlePassSeasonOperation());
    seconds = getSecondsLeft();
  }
  // The text is built only when the whole second changes, not at each update.
  if (seconds == _secondsLeft) return;
  _secondsLeft = seconds;
  _timer.Set(Format(Localize(_battlePassConfig.TimerDescriptionLocalizationKey),
                    _timersService.GetTimerFormat(std::chrono::seconds(seconds))));
}

void BattlePassService::RefreshProgress() { _progress.Set(GetProgress()); }

// Turns the season's total points into points within the level in progress by subtracting the cost
// of the levels before it. With levels that cost 10, 20 and 30, level 1 and 25 points, it
// subtracts 10 and gives 15 of 20.
SeasonProgress BattlePassService::GetProgress() const {
  const auto& levels = CurrentSeason().Levels;
  SeasonProgress progress{.Level = _sharedBattlePassService.CurrentLevel(),
                          .LevelsCount = int32_t(levels.size()),
                          .Points = _sharedBattlePassService.CurrentPointsCount()};
  // Without levels `LevelInProgress` is -1, which must not be used as an index.
  if (levels.empty()) return progress;
  for (int32_t i = 0; i < progress.LevelInProgress(); i++) progress.Points -= levels[i].RequiredPointsCount;
  // At least 1, because `SeasonProgress::Fraction` divides by it.
  progress.RequiredPoints = std::max(levels[progress.LevelInProgress()].RequiredPointsCount, 1);
  return progress;
}

// Claimed is tested first, since a claimed reward also lies in a reached level. Otherwise a reward
// is ready if either track of a reached level holds it: at level 2 these are indices 0 and 1. An
// id found nowhere there is locked. The current level must not exceed the number of levels.
RewardState BattlePassService::GetRewardState(const Text& rewardId) const {
  if (_sharedBattlePassService.GetRewardClaimed(rewardId)) return RewardState::Claimed;
  const auto& levels = CurrentSeason().Levels;
  for (int32_t i = 0; i < _sharedBattlePassService.CurrentLevel(); i++)
    for (const auto* track : {&levels[i].FreeRewards, &levels[i].BattlePassRewards})
      if (Find(*track, &BattlePassReward::Id, rewardId)) return RewardState::Ready;
  return RewardState::Locked;
}

const BattlePassService::BattlePassSeason& BattlePassService::CurrentSeason() const {
  const auto& seasons = _battlePassConfig.Seasons;
  const auto* current = Find(seasons, &BattlePassSeason::Id, _sharedBattlePassService.CurrentSeason());
  // Falls back to the first season if the current id isn't in the config, so the config must hold
  // at least one season.
  return current ? *current : seasons.front();
}

BattlePassWidget::SetupData BattlePassService::GetBattlePassWidgetSetupData() {
  return {.Open = Localize(_battlePassConfig.OpenBattlePassLocalizationKey),
          .Title = Localize(_battlePassConfig.BattlePassNameLocalizationKey),
          .Progress = _progress,
          .OnOpen = [this] { OpenWindow(); }};
}

void BattlePassService::OpenWindow() {
  // A second click on the widget must not open a second window.
  if (_battlePassWindow) return;
  const BattlePassSeason& season = CurrentSeason();
  std::vector<BattlePassWindow::LevelData> levels;
  for (const auto& level : season.Levels)
    levels.push_back({Describe(level.FreeRewards), Describe(level.BattlePassRewards)});
  int32_t lastPoints = season.Levels.empty() ? 0 : season.Levels.back().RequiredPointsCount;
  // The initializers run in the order written, so `LastLevelText` reads the size of `levels`
  // before `Levels` moves the vector away.
  _battlePassWindow = _uiBuilderService.ShowModalWindow<BattlePassWindow>(
      "BattlePassWindow",
      {.OnClose = [this] { CloseWindow(); },
       .SeasonName = Localize(season.NameLocalizationKey),
       .Timer = _timer,
       .FreeRewards = Localize(_battlePassConfig.FreeRewardsLocalizationKey),
       .BattlePassRewards = Localize(_battlePassConfig.BattlePassRewardsLocalizationKey),
       .LastLevelText =
           Format(Localize(_battlePassConfig.LastLevelDescriptionLocalizationKey), levels.size(), lastPoints),
       .Levels = std::move(levels),
       .Progress = _progress,
       .GetRewardState = [this](const Text& id) { return GetRewardState(id); },
       .ItemDataProvider = _itemsService},
      2);
  _itemInfoController.RegisterInventory(*_battlePassWindow, Items::Info::InfoLayout::ScreenCenter);
  _notifications.emplace(_notificationsService, _battlePassWindow->NotificationsContainer());
  _battlePassWindow->RewardClicked.Subscribe(_subscriptions, this, &BattlePassService::Claim);
}

// The window reports clicks on rewards in any state, so the state is checked here and clicks on
// locked or claimed ones do nothing.
void BattlePassService::Claim(const Text& rewardId) {
  if (GetRewardState(rewardId) == RewardState::Ready)
    _backendService.ProcessSharedOperation(ClaimBattlePassRewardOperation{rewardId});
}

// Undoes `OpenWindow`. The item info and the notifications let go of the window while it is still
// there; only then is it hidden. Clearing the handle allows the next opening.
void BattlePassService::CloseWindow() {
  if (!_battlePassWindow) return;
  _itemInfoController.UnregisterInventory(*_battlePassWindow);
  _notifications.reset();
  _uiBuilderService.HideModalWindow(*_battlePassWindow);
  _battlePassWindow = nullptr;
}

// Rewards of unknown item types are left out, so a level can end up with an empty track but keeps
// its place on the ladder. The items get random ids because they are only shown; claiming uses the
// reward's own id.
std::vector<BattlePassRewardItemWidget::SetupData> BattlePassService::Describe(
    std::span<const BattlePassReward> rewards) const {
  std::vector<BattlePassRewardItemWidget::SetupData> described;
  for (const BattlePassReward& reward : rewards)
    if (!_sharedItemsService.SkipUnknown(reward.ItemType, "the battle pass"))
      described.push_back(
          {reward.Id, _sharedItemsService.CreateItemInstance(Random::Guid(), reward.ItemType, reward.Count)});
  return described;
}

}  // namespace Features::BattlePass

template struct Core::Service<Features::BattlePass::BattlePassService>;
