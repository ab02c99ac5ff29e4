#include "core/context/SceneLoadingService.h"

#include "core/container/Service.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"

namespace Core {

SceneLoadingService::SceneLoadingService(ResourcesService& resourcesService, DebugInfoService& debugInfoService)
    : _resourcesService(resourcesService), _debugInfoService(debugInfoService) {}

void SceneLoadingService::LoadScene(std::string name, bool forceReload, std::function<void()> callback) {
  if (!forceReload && Scenes::MainName() == name) return callback();
  _loading.Stop();
  if (_screen) _screen->Remove();
  _loading = _tasks.Run(Load(std::move(name), std::move(callback)));
}

LoadingScreenReferenceContainer& SceneLoadingService::CreateLoadingScreen() {
  auto& screen = LoadingScreenReferenceContainer::Show(
      _resourcesService.NeedResource<LoadingScreenReferenceContainer>("Prefabs/UI/Widgets/LoadingScreen"));
  screen.SetDebugText(_debugInfoService.DebugInfo());
  return screen;
}

Task<> SceneLoadingService::Load(std::string name, std::function<void()> callback) {
  Handle<LoadingScreenReferenceContainer> screen = _screen = CreateLoadingScreen();
  screen->SetText("Loading...");
  auto load = Scenes::Load(name);
  while (!load->IsDone()) {
    screen->SetFill(load->Progress());
    co_await NextFrame();
  }
  callback();  // it may lead on to the next scene, behind a screen of its own
  screen->Remove();
}

}  // namespace Core

template struct Core::Service<Core::SceneLoadingService>;
