#include "world/arena/LeaderboardService.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"
#include "engine/tasks/Clock.h"
#include "ui/builder/WindowGuard.h"

namespace Features::Leaderboard {

using namespace Backend::Shared;
using UIBuilder::WidgetGroup;

namespace {

Items::Views::Rewards MakeRewards(const Configs::Leaderboard::LeaderboardPlaceRewardConfig& place,
                                  const LeaderboardService::SharedItemsService& sharedItemsService) {
  Items::Views::Rewards rewards;
  for (const auto& equipment : place.RandomEquipment)
    rewards.Equipment.push_back({equipment.RandomRarity ? std::nullopt : std::optional(equipment.Rarity),
                                 equipment.RandomEquipmentSubType ? Text(nullptr) : equipment.EquipmentSubType});
  for (const auto& item : place.AdditionalRewards)
    rewards.Items.push_back(sharedItemsService.CreateItemInstance(Random::Guid(), item.ItemType, item.Count));
  return rewards;
}

}  // namespace

LeaderboardService::LeaderboardService(
    Network::IBackendService& backendService, UIBuilder::UIBuilderService& uiBuilderService,
    const LocalizationService& localizationService, const LeaderboardConfig& leaderboardConfig,
    EngineWrappers::WorldUpdate& worldUpdate, Core::IContextSwitcher& contextSwitcher, ArenaService& arenaService,
    const Items::ItemsService& itemsService, const SharedItemsService& sharedItemsService,
    Items::Info::ItemInfoController& itemInfoController, Player::InteractionController& interactionController,
    Player::HeroFeatures& heroFeatures)
    : _backendService(backendService),
      _uiBuilderService(uiBuilderService),
      _localizationService(localizationService),
      _leaderboardConfig(leaderboardConfig),
      _arenaService(arenaService),
      _itemsService(itemsService),
      _sharedItemsService(sharedItemsService),
      _itemInfoController(itemInfoController),
      _daily{leaderboardConfig.DailyLeaderboardsRateSeconds},
      _weekly{leaderboardConfig.WeeklyLeaderboardsRateSeconds} {
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &LeaderboardService::OnUpdate);
  arenaService.ArenaAccessGranted.Subscribe(
      _subscriptions, [&contextSwitcher] { contextSwitcher.SwitchContext(Core::ContextType::Arena); });
  interactionController.RegisterUnitInteraction(leaderboardConfig.LeaderboardUnitId);
  heroFeatures.Add(Player::HeroFeatures::WithUnit::Leaderboard,
                   [this](const Text& unitId) { return OpenLeaderboardWindow(unitId); });
}

void LeaderboardService::OnUpdate() {
  if (_hasFailed) UpdateLeaderboards();
  const DateTime now = _backendService.ServerTimeUtc();
  for (Board* board : {&_daily, &_weekly}) {
    int64_t start = board->Data.Value().StartTicks;
    if (start <= 0) continue;  // not fetched yet
    int64_t seconds = board->RateSeconds - (now.Ticks - start) / DateTime::TicksPerSecond;
    if (seconds < 0) UpdateLeaderboards();
    const int64_t minutes = std::max<int64_t>(seconds, 0) / 60;
    std::string left = fmt::format("{}h:{}m", minutes / 60, minutes % 60);
    if (left != board->Timer.Value()) board->Timer.Set(left);
  }
}

void LeaderboardService::UpdateLeaderboards() {
  constexpr float Interval = 10;  // minimum seconds between requests, whatever the response
  if (_isRequestInProgress || Clock::RealTime() < _nextRequestTime) return;
  _isRequestInProgress = true;
  _nextRequestTime = Clock::RealTime() + Interval;
  _backendService.SendRequest<Response::FetchLeaderboardResponse>(
      Request::FetchLeaderboardRequest(), _subscriptions,
      [this](const Response::FetchLeaderboardResponse& response, Response::ResponseCode code, const Text& error) {
        _isRequestInProgress = false;
        bool hasFailed = code != Response::ResponseCode::Success;
        if (hasFailed && !_hasFailed) Log::Warn("The boards of the arena have not come: {}", error);
        _hasFailed = hasFailed;
        if (hasFailed) return;
        _daily.Data.Set(response.DailyLeaderboard);
        _weekly.Data.Set(response.WeeklyLeaderboard);
      });
}

Task<bool> LeaderboardService::OpenLeaderboardWindow(Units::UnitId unitId) {
  if (unitId != _leaderboardConfig.LeaderboardUnitId) co_return false;
  UpdateLeaderboards();
  UIBuilder::WindowGuard guard(_uiBuilderService);
  ArenaWindow::SetupData setupData{
      .OnClose = guard.CloseCallback(),
      .Title = Localize("arena.title"),
      .PlaceText = Localize(_leaderboardConfig.PlaceLocalizationKey),
      .NameText = Localize(_leaderboardConfig.NameLocalizationKey),
      .ScoreText = Localize(_leaderboardConfig.ScoreLocalizationKey),
      .DailyButtonText = Localize(_leaderboardConfig.DailyButtonLocalizationKey),
      .WeeklyButtonText = Localize(_leaderboardConfig.WeeklyButtonLocalizationKey),
      .Daily = Describe(_daily, _leaderboardConfig.DailyRewardsLocalizationKey, _leaderboardConfig.DailyRewards),
      .Weekly = Describe(_weekly, _leaderboardConfig.WeeklyRewardsLocalizationKey, _leaderboardConfig.WeeklyRewards),
      .ArenaLevel = _arenaService.CurrentArena() + 1,
      .Enter = {.OnClick = [this] { _backendService.ProcessSharedOperation(Operations::EnterArenaOperation()); },
                .Currency = _itemsService.GetItemIcon(_leaderboardConfig.PriceItemType),
                .Price = std::to_string(_leaderboardConfig.Price),
                .PurchaseText = Localize(_leaderboardConfig.EnterArenaLocalizationKey)}};
  guard.Show<ArenaWindow>("ArenaWindow", setupData, 0,
                          {.Hides = {WidgetGroup::Belt, WidgetGroup::Mercenaries}, .Shows = {WidgetGroup::Currencies}});
  co_await guard.WaitForClose();
  co_return true;
}

LeaderboardWidget::SetupData LeaderboardService::Describe(const Board& board, const Text& title,
                                                          const PlaceRewards& rewards) {
  return {board.Data, board.Timer, Localize(title), [this, title, &rewards] { OpenRewards(title, rewards); }};
}

void LeaderboardService::OpenRewards(const Text& title, const PlaceRewards& rewards) {
  std::vector<ArenaRewardWidget::SetupData> places;
  for (const auto& place : rewards)
    places.push_back({place.MinPlace == place.MaxPlace ? std::to_string(place.MinPlace)
                                                       : fmt::format("{}-{}", place.MinPlace, place.MaxPlace),
                      MakeRewards(place, _sharedItemsService)});
  _rewardsWindow = _uiBuilderService.ShowModalWindow<ArenaRewardsWindow>(
      "ArenaRewardsWindow",
      {.OnClose =
           [this] {
             _itemInfoController.UnregisterInventory(*_rewardsWindow);
             _uiBuilderService.HideModalWindow(*_rewardsWindow);
           },
       .Title = Localize(title),
       .ItemDataProvider = _itemsService,
       .Rewards = std::move(places)},
      2);
  _itemInfoController.RegisterInventory(*_rewardsWindow, Items::Info::InfoLayout::ScreenCenter);
}

}  // namespace Features::Leaderboard

template struct Core::Service<Features::Leaderboard::LeaderboardService>;
