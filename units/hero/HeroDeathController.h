#pragma once
#include "core/analytics/IAnalyticsService.h"
#include "core/context/IContextSwitcher.h"
#include "core/localization/LocalizationService.h"
#include "ui/builder/UIBuilderService.h"
#include "units/combat/DeathService.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// When the hero has died, lets the player see it for a moment and then wake up in the hub.
class HeroDeathController {
public:
  HeroDeathController(Death::DeathService& deathService, const HeroUnitSelectionService& heroUnitSelectionService,
                      UIBuilder::UIBuilderService& uiBuilderService,
                      const Core::LocalizationService& localizationService, const PlayerConfig& playerConfig,
                      Core::IContextSwitcher& contextSwitcher, Core::IAnalyticsService& analyticsService);

private:
  void OnUnitDied(const Kill& kill);
  Task<> AskToRespawn();
  void Respawn();

  const UnitId _heroId;
  UIBuilder::UIBuilderService& _uiBuilderService;
  const Core::LocalizationService& _localizationService;
  const PlayerConfig& _playerConfig;
  Core::IContextSwitcher& _contextSwitcher;
  Core::IAnalyticsService& _analyticsService;
  bool _isLeaving = false;
  Subscriptions _subscriptions;
  Tasks _tasks;
};

}  // namespace Features::Player
