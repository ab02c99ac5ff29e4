#pragma once
#include "core/context/Context.h"
#include "core/context/SceneLoadingService.h"
#include "wiring/contexts/FeatureList.h"

namespace Wiring {

/// A context of the game: it opens its scene, always anew, and then builds its features behind the loading screen.
class SceneContext : public Core::Context {
public:
  void Load(std::function<void()> callback) override;

protected:
  SceneContext(std::string scene, Core::Container& globalContainer, Core::ContextParameters parameters);

private:
  /// Called when the scene stands.
  virtual void AddFeatures(FeatureList& features) = 0;
  void BuildFeatures();

  std::string _scene;
};

}  // namespace Wiring
