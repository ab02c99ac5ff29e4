#pragma once
#include "wiring/contexts/FeatureList.h"

namespace Wiring {

/// What makes any scene playable: the hero, his companions and enemies, their skills and things, and all that the
/// player sees of them.
void AddDefaultFeatures(FeatureList& features);

}  // namespace Wiring
