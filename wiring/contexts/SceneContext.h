#pragma once
#include "core/context/Context.h"
#include "core/context/SceneLoadingService.h"
#include "wiring/contexts/FeatureList.h"

namespace Wiring {

/// A context of the game: it opens its scene, always anew, builds its features behind the loading screen, and plays its
/// music.
class SceneContext : public Core::Context {
public:
  Engine::Task<Core::LoadingScreen> LoadScene() override;
  void BuildServices() override;

protected:
  /// Without music, that of the scene before plays on.
  SceneContext(std::string scene, std::string music, Core::Container& globalContainer,
               Core::ContextParameters parameters);

private:
  /// Called when the scene stands.
  virtual void AddFeatures(FeatureList& features) = 0;

  std::string _scene;
  std::string _music;
};

}  // namespace Wiring
