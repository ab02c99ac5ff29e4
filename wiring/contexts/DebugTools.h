#pragma once
#include "wiring/contexts/FeatureList.h"

namespace Wiring {

/// Adds what testers have in every scene, on top of the services that are there for everybody.
void AddDebugTools(FeatureList& tools);

}  // namespace Wiring
