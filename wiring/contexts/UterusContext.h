#pragma once
#include "wiring/contexts/SceneContext.h"

namespace Wiring {

/// The boss level at the end of the journey.
class UterusContext : public SceneContext {
public:
  UterusContext(Core::Container& globalContainer, Core::ContextParameters parameters)
      : SceneContext("Uterus", "Vetchmoor - Tribal War - Seamless Loop", globalContainer, std::move(parameters)) {}

private:
  void AddFeatures(FeatureList& features) override;
};

}  // namespace Wiring
