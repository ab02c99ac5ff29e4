#pragma once
#include "backend/IBackendService.h"
#include "core/frame/WorldUpdate.h"
#include "quests/daily/DailyQuestsWindow.h"
#include "quests/QuestTexts.h"
#include "quests/season/BattlePassService.h"
#include "shared/rules/quests/DailyQuestsService.h"
#include "ui/builder/WindowGuard.h"
#include "units/interaction/HeroFeatures.h"

namespace Features::Quests {

/// The notice board in town: what hangs there, what the player takes and fetches, and when the next notices come.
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
                        BattlePass::BattlePassService& battlePassService, Player::HeroFeatures& heroFeatures);

  /// A notice hangs there that the player has not taken.
  const IReadOnlyReactiveValue<bool>& NotStartedQuestsAvailable() const { return _notStartedQuestsAvailable; }
  /// The reward of a quest waits for him.
  const IReadOnlyReactiveValue<bool>& ClaimAvailable() const { return _claimAvailable; }
  /// The board.
  const Text& DailyQuestInteractableId() const { return _dailyQuestsConfig.DailyQuestInteractableId; }

  /// Lasts until the window has closed. Gives false at once for anything but the board.
  Task<bool> OpenDailyQuestsWindow(Text interactableId);

private:
  void ClaimWaitingRewards();
  void ShowWindow(UIBuilder::WindowGuard& guard);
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
