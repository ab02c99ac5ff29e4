#pragma once
#include "core/context/CurrentDungeonConfig.h"
#include "wiring/contexts/SceneContext.h"

namespace Wiring {

/// A dungeon, built anew for each visit.
class DungeonContext : public SceneContext {
public:
  DungeonContext(Core::Container& globalContainer, Core::ContextParameters parameters)
      : SceneContext("Dungeon", "Dark Suspense Soundscape", globalContainer, std::move(parameters)) {}

  Engine::Task<Core::LoadingScreen> LoadScene() override;

private:
  void AddFeatures(FeatureList& features) override;
  /// The dungeon that was asked for or, when none was, the standard one.
  Core::CurrentDungeonConfig ChooseDungeon();
};

}  // namespace Wiring
