#pragma once
#include "wiring/contexts/FeatureList.h"

namespace Wiring {

/// Adds the services that every scene has. A context calls it after its own list. Services that need the hero are not
/// built in a scene that spawns none.
void RegisterDefaultFeatures(FeatureList& features);

}  // namespace Wiring
