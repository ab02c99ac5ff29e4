/*
 * Keeps a daily and a weekly leaderboard as reactive values and describes each to a widget through
 * LeaderboardWidget::SetupData, whose data and timer are references that the widget follows. New
 * results or a new timer text therefore reach an open widget by being written into a board, with
 * no further setup call. The two boards have separate data and timers but share one request flag,
 * one failure flag and one next-request time.
 */
#pragma once
#include "backend/IBackendService.h"
#include "core/context/IContextSwitcher.h"
#include "core/frame/WorldUpdate.h"
#include "items/cards/ItemInfoController.h"
#include "shared/rules/world/ArenaService.h"
#include "ui/builder/UIBuilderService.h"
#include "units/interaction/InteractionController.h"
#include "world/arena/ArenaRewardsWindow.h"
#include "world/arena/ArenaWindow.h"

namespace Features::Leaderboard {

/// The arena keeper's window: shows the daily and weekly leaderboards, and sells entry to the arena.
class LeaderboardService {
public:
  using LeaderboardConfig = Backend::Shared::Configs::Leaderboard::LeaderboardConfig;
  using ArenaService = Backend::Shared::Services::Arena::ArenaService;
  using SharedItemsService = Backend::Shared::Services::Inventory::ItemsService;

  // The update source, the context switcher, the interaction controller and the hero features have
  // no field here, so whatever needs them has to be arranged while the constructor runs.
  LeaderboardService(Network::IBackendService& backendService, UIBuilder::UIBuilderService& uiBuilderService,
                     const LocalizationService& localizationService, const LeaderboardConfig& leaderboardConfig,
                     EngineWrappers::WorldUpdate& worldUpdate, Core::IContextSwitcher& contextSwitcher,
                     ArenaService& arenaService, const Items::ItemsService& itemsService,
                     const SharedItemsService& sharedItemsService, Items::Info::ItemInfoController& itemInfoController,
                     Player::InteractionController& interactionController, Player::HeroFeatures& heroFeatures);

private:
  using PlaceRewards = List<Backend::Shared::Configs::Leaderboard::LeaderboardPlaceRewardConfig>;

  // The const period has no default, so a Board must be given it when built and cannot be assigned
  // over afterwards; a refresh has to write into Data and Timer.
  struct Board {
    const int32_t RateSeconds;  // the length of its period
    ReactiveValue<LeaderboardData> Data{};
    ReactiveValue<std::string> Timer{};
  };

  /// Finishes when the window has closed. Returns false at once for any unit but the keeper.
  Task<bool> OpenLeaderboardWindow(Units::UnitId unitId);
  LeaderboardWidget::SetupData Describe(const Board& board, const Text& title, const PlaceRewards& rewards);
  void OpenRewards(const Text& title, const PlaceRewards& rewards);
  std::string Localize(const Text& key) const { return _localizationService.Localize(key); }

  void OnUpdate();
  void UpdateLeaderboards();

  Network::IBackendService& _backendService;
  UIBuilder::UIBuilderService& _uiBuilderService;
  const LocalizationService& _localizationService;
  const LeaderboardConfig& _leaderboardConfig;
  const ArenaService& _arenaService;
  const Items::ItemsService& _itemsService;
  const SharedItemsService& _sharedItemsService;
  Items::Info::ItemInfoController& _itemInfoController;

  Board _daily;
  Board _weekly;
  bool _isRequestInProgress = false;
  bool _hasFailed = false;
  float _nextRequestTime = 0;
  Handle<ArenaRewardsWindow> _rewardsWindow;
  // Declared last and so destroyed first, while the boards and the window handle that callbacks
  // may use still exist.
  Subscriptions _subscriptions;
};

}  // namespace Features::Leaderboard
