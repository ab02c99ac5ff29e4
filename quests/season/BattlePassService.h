/*
 * Holds the state behind the battle pass UI and the references it is computed from. The widget's
 * setup data is the way in: its button opens the window. `_progress` and `_timer` are shared with
 * the UI by reference, so an update reaches the widget and the window without further calls.
 * Everything that is drawn from the season goes through `CurrentSeason`.
 */
#pragma once
#include "backend/IBackendService.h"
#include "core/frame/WorldUpdate.h"
#include "items/cards/ItemInfoController.h"
#include "quests/season/BattlePassWindow.h"
#include "shared/rules/meta/BattlePassService.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/notifications/NotificationsGuard.h"
#include "ui/notifications/TimersService.h"

namespace Features::BattlePass {

/// The battle pass UI: the player's progress in the season, its rewards and the time left.
class BattlePassService {
public:
  using BattlePassConfig = Network::Shared::Configs::BattlePass::BattlePassConfig;
  using SharedBattlePassService = Backend::Shared::Services::BattlePass::BattlePassService;
  using SharedItemsService = Backend::Shared::Services::Inventory::ItemsService;
  using PlayerInventoryService = Backend::Shared::Services::Inventory::PlayerInventoryService;

  // Most arguments are kept as references and must outlive the service. The world update and the
  // player's inventory are used only to subscribe.
  BattlePassService(const BattlePassConfig& battlePassConfig, SharedBattlePassService& sharedBattlePassService,
                    const LocalizationService& localizationService, Network::IBackendService& backendService,
                    UIBuilder::UIBuilderService& uiBuilderService, EngineWrappers::WorldUpdate& worldUpdate,
                    const Items::ItemsService& itemsService, const SharedItemsService& sharedItemsService,
                    Items::Info::ItemInfoController& itemInfoController, PlayerInventoryService& playerInventoryService,
                    const Timers::TimersService& timersService,
                    Notifications::NotificationsService& notificationsService);

  // The result refers to `_progress` and its callback captures this service, so the service must
  // outlive the widget.
  BattlePassWidget::SetupData GetBattlePassWidgetSetupData();

private:
  using BattlePassSeason = Network::Shared::Configs::BattlePass::BattlePassSeason;
  using BattlePassReward = Network::Shared::Configs::BattlePass::BattlePassReward;

  void RefreshSeason();
  void RefreshProgress();
  SeasonProgress GetProgress() const;
  RewardState GetRewardState(const Text& rewardId) const;
  // Returns a reference into the config, not a copy.
  const BattlePassSeason& CurrentSeason() const;
  std::string Localize(const Text& key) const { return _localizationService.Localize(key); }

  void OpenWindow();
  void CloseWindow();
  void Claim(const Text& rewardId);
  std::vector<BattlePassRewardItemWidget::SetupData> Describe(std::span<const BattlePassReward> rewards) const;

  const BattlePassConfig& _battlePassConfig;
  SharedBattlePassService& _sharedBattlePassService;
  const LocalizationService& _localizationService;
  Network::IBackendService& _backendService;
  UIBuilder::UIBuilderService& _uiBuilderService;
  const Items::ItemsService& _itemsService;
  const SharedItemsService& _sharedItemsService;
  Items::Info::ItemInfoController& _itemInfoController;
  const Timers::TimersService& _timersService;
  Notifications::NotificationsService& _notificationsService;

  // Starts at -1 so that the first reading of a running season differs and fills in the timer.
  int32_t _secondsLeft = -1;
  ReactiveValue<std::string> _timer;
  ReactiveValue<SeasonProgress> _progress;
  Handle<BattlePassWindow> _battlePassWindow;                       // while it is open
  // Created after the window and reset before it is hidden, as it refers to the window's
  // container.
  std::optional<Notifications::NotificationsGuard> _notifications;  // in that window
  Subscriptions _subscriptions;
};

}  // namespace Features::BattlePass
