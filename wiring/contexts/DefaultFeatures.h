#pragma once
#include "wiring/contexts/FeatureList.h"

namespace Wiring {

/// The services of every scene. A context calls it behind its own list. What needs the hero is left out where the scene
/// puts up none.
void RegisterDefaultFeatures(FeatureList& features);

}  // namespace Wiring
