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

  /// Replaces the open scene and ends when the new one stands, still behind the loading screen. When the scene is open
  /// already and need not be new, that is at once, and without a screen.
  Task<LoadingScreen> LoadScene(std::string name, bool forceReload);

  /// A loading screen with the line about version and user on it.
  LoadingScreen CreateLoadingScreen();

private:
  ResourcesService& _resourcesService;
  DebugInfoService& _debugInfoService;
};

}  // namespace Core
