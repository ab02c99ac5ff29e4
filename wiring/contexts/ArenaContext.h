#pragma once
#include "wiring/contexts/SceneContext.h"

namespace Wiring {

/// The arena, where wave follows wave.
class ArenaContext : public SceneContext {
public:
  ArenaContext(Core::Container& globalContainer, Core::ContextParameters parameters)
      : SceneContext("Arena", "", globalContainer, std::move(parameters)) {}

private:
  void AddFeatures(FeatureList& features) override;
};

}  // namespace Wiring
