#pragma once
#include "core/context/Context.h"
#include "core/context/SceneLoadingService.h"
#include "wiring/contexts/FeatureList.h"

namespace Wiring {

/// A context of the game: it always reloads its scene, builds its features behind the loading screen, and plays its
/// music.
class SceneContext : public Core::Context {
public:
  Engine::Task<Core::LoadingScreen> LoadScene() override;
  void BuildServices() override;

protected:
  /// With an empty `music`, the previous scene's music keeps playing.
  SceneContext(std::string scene, std::string music, Core::Container& globalContainer,
               Core::ContextParameters parameters);

  /// Clears what the profile keeps of the last scene: the items on the ground. Called after the scene has loaded and
  /// before any service is built.
  virtual void ForgetLastScene();

private:
  /// Lists the services. Called after ForgetLastScene.
  virtual void AddFeatures(FeatureList& features) = 0;

  std::string _scene;
  std::string _music;
};

}  // namespace Wiring
