#include "units/hero/HeroDeathController.h"

#include "core/container/Service.h"
#include "core/context/HubParameters.h"
#include "ui/dialogs/AcceptWindow.h"

namespace Features::Player {

using UIBuilder::WidgetGroup;
using UniversalAccept::AcceptWindow;

HeroDeathController::HeroDeathController(Death::DeathService& deathService,
                                         const HeroUnitSelectionService& heroUnitSelectionService,
                                         UIBuilder::UIBuilderService& uiBuilderService,
                                         const Core::LocalizationService& localizationService,
                                         const PlayerConfig& playerConfig, Core::IContextSwitcher& contextSwitcher,
                                         Core::IAnalyticsService& analyticsService)
    : _heroId(heroUnitSelectionService.SelectedHeroId()),
      _uiBuilderService(uiBuilderService),
      _localizationService(localizationService),
      _playerConfig(playerConfig),
      _contextSwitcher(contextSwitcher),
      _analyticsService(analyticsService) {
  deathService.UnitDied.Subscribe(_subscriptions, this, &HeroDeathController::OnUnitDied);
}

void HeroDeathController::OnUnitDied(const Kill& kill) {
  if (kill.Unit == _heroId) _tasks.Run(AskToRespawn());
}

Task<> HeroDeathController::AskToRespawn() {
  constexpr float Pause = 2;
  co_await RealDelay(Pause);
  _analyticsService.SendWindowOpenedEvent(Core::WindowType::Death);
  for (WidgetGroup group :
       {WidgetGroup::Belt, WidgetGroup::Markers, WidgetGroup::Mercenaries, WidgetGroup::ActionSlots, WidgetGroup::HUD})
    _uiBuilderService.SetWidgetGroupActive(group, false);

  AcceptWindow::SetupData setupData;
  setupData.Title = _localizationService.Localize(_playerConfig.DeathTitleLocalizationKey);
  setupData.Description = _localizationService.Localize(_playerConfig.DeathDescriptionLocalizationKey);
  setupData.Accept = _localizationService.Localize(_playerConfig.DeathRespawnLocalizationKey);
  setupData.OnAccept = [this] { Respawn(); };
  _uiBuilderService.ShowModalWindow<AcceptWindow>("AcceptWindow", setupData, 4);
}

void HeroDeathController::Respawn() {
  // The window stays until its scene goes, and the player may press again.
  if (std::exchange(_isLeaving, true)) return;
  _analyticsService.SendWindowClosedEvent(Core::WindowType::Death);
  Core::ContextParameters parameters;
  parameters.Append(Core::HubSpawnParameters{_playerConfig.DefaultSpawnPoint});
  parameters.Append(Core::HubLoadParameters::Death);
  _contextSwitcher.SwitchContext(Core::ContextType::Hub, std::move(parameters));
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::HeroDeathController>;
