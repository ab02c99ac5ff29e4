/*
 * Checks once, in the constructor, whether the player's last completed dungeon is the configured
 * last one, and if so opens a modal window that either of its buttons hides.
 */
#include "ui/dialogs/BetaEndService.h"

#include "core/container/Service.h"

namespace Features::Beta {

BetaEndService::BetaEndService(UIBuilder::UIBuilderService& uiBuilderService, const DungeonService& dungeonService,
                               const BetaConfig& betaConfig, const LocalizationService& localizationService) {
  // Without a configured last dungeon there is no end; it must not match a new player's empty one.
  if (betaConfig.LastDungeonId.IsNone() || dungeonService.LastCompletedDungeon() != betaConfig.LastDungeonId) return;

  constexpr int SortingOrder = 32766;
  // This reads _window only when called, so it can be made before the window exists. It refers to
  // the builder service, which must still exist at the click.
  auto close = [this, &uiBuilderService] { uiBuilderService.HideModalWindow(*_window); };
  BetaEndWindow::SetupData setupData{
      .Title = localizationService.Localize(betaConfig.WindowTitleLocalizationKey),
      .Description = localizationService.Localize(betaConfig.WindowDescriptionLocalizationKey),
      .ButtonText = localizationService.Localize(betaConfig.WindowActionLocalizationKey),
      .OnClose = close};
  _window = uiBuilderService.ShowModalWindow<BetaEndWindow>("BetaEndWindow", setupData, SortingOrder);
  // The close button uses OnClose; this gives the action button the same effect.
  _window->OnAction.Subscribe(_subscriptions, close);
}

}  // namespace Features::Beta

template struct Core::Service<Features::Beta::BetaEndService>;
