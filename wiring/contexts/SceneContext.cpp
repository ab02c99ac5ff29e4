#include "wiring/contexts/SceneContext.h"

#include "backend/IBackendService.h"

namespace Wiring {

SceneContext::SceneContext(std::string scene, Core::Container& globalContainer, Core::ContextParameters parameters)
    : Context(globalContainer, std::move(parameters)), _scene(std::move(scene)) {}

void SceneContext::Load(std::function<void()> callback) {
  GetContainer().Resolve<Core::SceneLoadingService>().LoadScene(_scene, true, [this, callback] {
    BuildFeatures();
    callback();
  });
}

void SceneContext::BuildFeatures() {
  // Nothing lies on the ground of a new scene.
  GetContainer().Resolve<Network::IBackendService>().ProcessSharedOperation(
      Backend::Shared::Operations::ClearWorldItemsOperation());
  FeatureList features(GetContainer());
  AddFeatures(features);
  features.Build();
}

}  // namespace Wiring
