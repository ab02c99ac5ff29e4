#pragma once
#include "core/context/IContextSwitcher.h"
#include "core/localization/LocalizationService.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/dialogs/AcceptWindow.h"
#include "units/combat/DeathService.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// When the hero has died, lets the player see it for a moment and then wake up in the hub.
class HeroDeathController {
public:
  HeroDeathController(Death::DeathService& deathService, const HeroUnitSelectionService& heroUnitSelectionService,
                      UIBuilder::UIBuilderService& uiBuilderService,
                      const Core::LocalizationService& localizationService, const PlayerConfig& playerConfig,
                      Core::IContextSwitcher& contextSwitcher);

private:
  void OnUnitDied(const Kill& kill);
  Task<> AskToRespawn();
  void Respawn();

  const UnitId _heroId;
  UIBuilder::UIBuilderService& _uiBuilderService;
  const Core::LocalizationService& _localizationService;
  const PlayerConfig& _playerConfig;
  Core::IContextSwitcher& _contextSwitcher;
  Handle<UniversalAccept::AcceptWindow> _window;
  Subscriptions _subscriptions;
  Tasks _tasks;
};

}  // namespace Features::Player
