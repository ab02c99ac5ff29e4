#pragma once
#include "backend/IBackendService.h"
#include "core/frame/WorldUpdate.h"
#include "quests/daily/DailyQuestsWindow.h"
#include "quests/QuestTexts.h"
#include "quests/season/BattlePassService.h"
#include "shared/rules/quests/DailyQuestsService.h"
#include "ui/builder/WindowGuard.h"
#include "ui/notifications/NotificationsService.h"
#include "units/interaction/HeroFeatures.h"

namespace Features::Quests {

/// The daily quest board in town: shows the quests on offer, lets the player accept them and claim rewards, and
/// refreshes them when the timer runs out.
class DailyQuestsController {
public:
  using SharedQuestsService = Backend::Shared::Services::Quests::QuestsService;
  using DailyQuestsService = Backend::Shared::Services::Quests::DailyQuestsService;
  using DailyQuestsConfig = Network::Shared::Configs::Quests::DailyQuestsConfig;
  using QuestsConfig = Network::Shared::Configs::Quests::QuestsConfig;

  DailyQuestsController(SharedQuestsService& sharedQuestsService, DailyQuestsService& dailyQuestsService,
                        const DailyQuestsConfig& dailyQuestsConfig, const QuestsConfig& questsConfig,
                        const QuestTexts& questTexts, Network::IBackendService& backendService,
                        UIBuilder::UIBuilderService& uiBuilderService, const Items::ItemsService& itemsService,
                        const Timers::TimersService& timersService, EngineWrappers::WorldUpdate& worldUpdate,
                        const Player::CustomInteractablesService& customInteractablesService,
                        BattlePass::BattlePassService& battlePassService, Player::HeroFeatures& heroFeatures,
                        Notifications::NotificationsService& notificationsService);

  /// The board offers a quest that the player has not accepted.
  const IReadOnlyReactiveValue<bool>& NotStartedQuestsAvailable() const { return _notStartedQuestsAvailable; }
  /// A completed quest, daily or not, has an unclaimed reward.
  const IReadOnlyReactiveValue<bool>& ClaimAvailable() const { return _claimAvailable; }
  /// The id of the board.
  const Text& DailyQuestInteractableId() const { return _dailyQuestsConfig.DailyQuestInteractableId; }

  /// Finishes when the window has closed. Returns false at once for anything but the board.
  Task<bool> OpenDailyQuestsWindow(Text interactableId);

private:
  void ClaimWaitingRewards();
  DailyQuestsWindow& ShowWindow(UIBuilder::WindowGuard& guard);
  void OnUpdate();
  void OnQuestChanged(const Text& questId);
  void RefreshFlags();
  std::optional<DailyQuestWidget::SetupData> Describe(const Text& questId) const;
  DailyQuestState GetState(const Text& questId) const;

  SharedQuestsService& _sharedQuestsService;
  DailyQuestsService& _dailyQuestsService;
  const DailyQuestsConfig& _dailyQuestsConfig;
  const QuestsConfig& _questsConfig;
  const QuestTexts& _questTexts;
  Network::IBackendService& _backendService;
  UIBuilder::UIBuilderService& _uiBuilderService;
  const Items::ItemsService& _itemsService;
  const Timers::TimersService& _timersService;
  const Player::CustomInteractablesService& _customInteractablesService;
  BattlePass::BattlePassService& _battlePassService;
  Notifications::NotificationsService& _notificationsService;

  int64_t _refreshSeconds = -1;
  ReactiveValue<std::string> _refreshTimer;
  ReactiveEvent<DailyQuestWidget::SetupData> _questAdded;
  ReactiveEvent<DailyQuestWidget::SetupData> _questUpdated;
  ReactiveEvent<Text> _questRemoved;
  ReactiveValue<bool> _notStartedQuestsAvailable;
  ReactiveValue<bool> _claimAvailable;
  Subscriptions _subscriptions;
};

}  // namespace Features::Quests
