#pragma once
#include "core/context/IContextSwitcher.h"
#include "ui/menu/MenuUIReferenceContainer.h"

namespace Features::Menu {

/// Starts the game: goes from the menu to the town. No scene uses it: the game starts without a menu.
class StartGameController {
public:
  explicit StartGameController(IContextSwitcher& contextSwitcher);

  void StartBattle();

private:
  IContextSwitcher& _contextSwitcher;
  Subscriptions _subscriptions;
};

}  // namespace Features::Menu
