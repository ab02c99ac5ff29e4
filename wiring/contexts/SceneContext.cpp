/*
 * Takes a scene from loading to music: LoadScene brings it up, then BuildServices has the last
 * scene forgotten, lets the derived context fill a FeatureList and builds it.
 */
#include "wiring/contexts/SceneContext.h"

#include "backend/IBackendService.h"
#include "engine/render/Graphics.h"
#include "units/sound/SoundService.h"

namespace Wiring {

SceneContext::SceneContext(std::string scene, std::string music, Core::Container& globalContainer,
                           Core::ContextParameters parameters)
    : Context(globalContainer, std::move(parameters)), _scene(std::move(scene)), _music(std::move(music)) {}

Engine::Task<Core::LoadingScreen> SceneContext::LoadScene() {
  Engine::Graphics::Globals().SetSwitch(Engine::PropertyId("ENABLE_LIGHTPROBES"), true);
  return GetContainer().Resolve<Core::SceneLoadingService>().LoadScene(_scene, true);
}

void SceneContext::ForgetLastScene() {
  GetContainer().Resolve<Network::IBackendService>().ProcessSharedOperation(
      Backend::Shared::Operations::ClearWorldItemsOperation());
}

void SceneContext::BuildServices() {
  ForgetLastScene();
  FeatureList features(GetContainer());
  AddFeatures(features);
  // AddFeatures must have finished, since a build step may need a service that is registered
  // further down the list.
  features.Build();
  if (!_music.empty()) GetContainer().Resolve<Features::Sounds::SoundService>().PlayMusic("Sounds/" + _music);
}

}  // namespace Wiring
