#pragma once
#include "core/context/DebugInfoService.h"
#include "core/context/LoadingScreenReferenceContainer.h"
#include "core/resources/ResourcesService.h"
#include "engine/tasks/Tasks.h"

namespace Core {

/// Opens scenes behind a loading screen.
class SceneLoadingService {
public:
  SceneLoadingService(ResourcesService& resourcesService, DebugInfoService& debugInfoService);

  /// Replaces the open scene and calls back when the new one stands, still behind the screen. When the scene is open
  /// already and need not be new, that is at once. A load that is still on its way is given up.
  void LoadScene(std::string name, bool forceReload, std::function<void()> callback);

  /// A loading screen with the line about version and user on it.
  LoadingScreenReferenceContainer& CreateLoadingScreen();

private:
  Task<> Load(std::string name, std::function<void()> callback);

  ResourcesService& _resourcesService;
  DebugInfoService& _debugInfoService;
  Handle<LoadingScreenReferenceContainer> _screen;
  TaskHandle _loading;
  Tasks _tasks;
};

}  // namespace Core
