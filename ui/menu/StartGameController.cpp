/*
 * Connects the menu's start button to a switch to the Hub context. The constructor looks the menu
 * up and throws if there is none, so the menu must be in the scene first.
 */
#include "ui/menu/StartGameController.h"

#include "core/container/Service.h"
#include "engine/scene/Scenes.h"

namespace Features::Menu {

StartGameController::StartGameController(IContextSwitcher& contextSwitcher) : _contextSwitcher(contextSwitcher) {
  auto* menu = Scenes::FindFirst<MenuUIReferenceContainer>();
  if (!menu) throw std::runtime_error("the scene has no menu");
  menu->StartButton().Clicked.Subscribe(_subscriptions, this, &StartGameController::StartBattle);
}

void StartGameController::StartBattle() { _contextSwitcher.SwitchContext(ContextType::Hub); }

}  // namespace Features::Menu

template struct Core::Service<Features::Menu::StartGameController>;
