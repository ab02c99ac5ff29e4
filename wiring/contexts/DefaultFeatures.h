#pragma once
#include "wiring/contexts/FeatureList.h"

namespace Wiring {

/// What every scene of the game has: units that fight, and windows.
void AddDefaultFeatures(FeatureList& features);

/// The hero in the player's hands, for scenes that put him up.
void AddHeroFeatures(FeatureList& features);

}  // namespace Wiring
