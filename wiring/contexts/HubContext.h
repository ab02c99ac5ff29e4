#pragma once
#include "wiring/contexts/SceneContext.h"

namespace Wiring {

/// The hub town, where every journey begins and ends.
class HubContext : public SceneContext {
public:
  HubContext(Core::Container& globalContainer, Core::ContextParameters parameters)
      : SceneContext("Hub", "Vetchmoor - Across the Hinterlands - Seamless Loop", globalContainer,
                     std::move(parameters)) {}

private:
  void AddFeatures(FeatureList& features) override;
};

}  // namespace Wiring
