/*
 * Loads a scene while a loading screen covers the game, then hands that screen to the caller, who
 * decides how long it stays: it starts to fade out when the returned object is destroyed.
 */
#include "core/context/SceneLoadingService.h"

#include "core/container/Service.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"

namespace Core {

Task<LoadingScreen> SceneLoadingService::LoadScene(std::string name, bool forceReload) {
  // This screen holds no view, so a caller must not reach through it with ->.
  if (!forceReload && Scenes::MainName() == name) co_return LoadingScreen();
  LoadingScreen screen = CreateLoadingScreen();
  screen->SetText("Loading...");
  auto load = Scenes::Load(name);
  while (!load->IsDone()) {
    screen->SetFill(load->Progress());
    co_await NextFrame();
  }
  co_return screen;
}

LoadingScreen SceneLoadingService::CreateLoadingScreen() {
  LoadingScreen screen(LoadingScreenReferenceContainer::Show(
      _resourcesService.NeedResource<LoadingScreenReferenceContainer>("Prefabs/UI/Widgets/LoadingScreen")));
  screen->SetDebugText(_debugInfoService.DebugInfo());
  return screen;
}

}  // namespace Core

template struct Core::Service<Core::SceneLoadingService>;
