#pragma once
#include "core/context/DebugInfoService.h"
#include "core/context/LoadingScreen.h"
#include "core/resources/ResourcesService.h"
#include "engine/tasks/Task.h"

namespace Core {

/// Opens scenes behind a loading screen.
class SceneLoadingService {
public:
  SceneLoadingService(ResourcesService& resourcesService, DebugInfoService& debugInfoService)
      : _resourcesService(resourcesService), _debugInfoService(debugInfoService) {}

  /// Replaces the open scene and completes when the new one is loaded, still behind the loading screen. If the scene is
  /// open already and forceReload is false, it completes at once, without a screen.
  Task<LoadingScreen> LoadScene(std::string name, bool forceReload);

  /// A loading screen that shows the debug line (version and user).
  LoadingScreen CreateLoadingScreen();

private:
  ResourcesService& _resourcesService;
  DebugInfoService& _debugInfoService;
};

}  // namespace Core
