#include "units/hero/HeroDeathController.h"

#include "core/container/Service.h"
#include "core/context/HubParameters.h"

namespace Features::Player {

using UIBuilder::WidgetGroup;
using UniversalAccept::AcceptWindow;

HeroDeathController::HeroDeathController(Death::DeathService& deathService,
                                         const HeroUnitSelectionService& heroUnitSelectionService,
                                         UIBuilder::UIBuilderService& uiBuilderService,
                                         const Core::LocalizationService& localizationService,
                                         const PlayerConfig& playerConfig, Core::IContextSwitcher& contextSwitcher)
    : _heroId(heroUnitSelectionService.SelectedHeroId()),
      _uiBuilderService(uiBuilderService),
      _localizationService(localizationService),
      _playerConfig(playerConfig),
      _contextSwitcher(contextSwitcher) {
  deathService.UnitDied.Subscribe(_subscriptions, this, &HeroDeathController::OnUnitDied);
}

void HeroDeathController::OnUnitDied(const Kill& kill) {
  if (kill.Unit == _heroId) _tasks.Run(AskToRespawn());
}

Task<> HeroDeathController::AskToRespawn() {
  constexpr float Pause = 2;
  co_await RealDelay(Pause);
  AcceptWindow::SetupData setupData;
  setupData.Title = _localizationService.Localize(_playerConfig.DeathTitleLocalizationKey);
  setupData.Description = _localizationService.Localize(_playerConfig.DeathDescriptionLocalizationKey);
  setupData.Accept = _localizationService.Localize(_playerConfig.DeathRespawnLocalizationKey);
  setupData.OnAccept = [this] { Respawn(); };
  _window = _uiBuilderService.ShowModalWindow<AcceptWindow>(
      "AcceptWindow", setupData, 4,
      {.Hides = {WidgetGroup::Belt, WidgetGroup::Markers, WidgetGroup::Mercenaries, WidgetGroup::ActionSlots,
                 WidgetGroup::HUD},
       .Reports = Core::WindowType::Death});
}

void HeroDeathController::Respawn() {
  _uiBuilderService.HideModalWindow(*_window);
  Core::ContextParameters parameters;
  parameters.Append(Core::HubSpawnParameters{_playerConfig.DefaultSpawnPoint});
  parameters.Append(Core::HubLoadParameters::Death);
  _contextSwitcher.SwitchContext(Core::ContextType::Hub, std::move(parameters));
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::HeroDeathController>;
