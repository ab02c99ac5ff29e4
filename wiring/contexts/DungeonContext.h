#pragma once
#include "core/context/CurrentDungeonConfig.h"
#include "wiring/contexts/SceneContext.h"

namespace Wiring {

/// A dungeon, generated on each visit.
class DungeonContext : public SceneContext {
public:
  DungeonContext(Core::Container& globalContainer, Core::ContextParameters parameters)
      : SceneContext("Dungeon", "Dark Suspense Soundscape", globalContainer, std::move(parameters)) {}

  Engine::Task<Core::LoadingScreen> LoadScene() override;

private:
  /// Also discards the dungeon to which an open town portal leads back.
  void ForgetLastScene() override;
  void AddFeatures(FeatureList& features) override;
  /// The dungeon named in the parameters, or else the default one.
  Core::CurrentDungeonConfig ChooseDungeon();
};

}  // namespace Wiring
