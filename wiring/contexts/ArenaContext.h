#pragma once
#include "wiring/contexts/SceneContext.h"

namespace Wiring {

/// The arena, where the hero fights one wave of enemies per visit.
class ArenaContext : public SceneContext {
public:
  ArenaContext(Core::Container& globalContainer, Core::ContextParameters parameters)
      : SceneContext("Arena", "", globalContainer, std::move(parameters)) {}

private:
  void AddFeatures(FeatureList& features) override;
};

}  // namespace Wiring
