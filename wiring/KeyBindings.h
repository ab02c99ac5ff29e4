#pragma once
#include "engine/input/KeyFingers.h"

namespace Wiring {

/// The keyboard controls. Each key simulates a touch on a named UI element.
std::vector<Engine::KeyFinger> DefaultKeyBindings();

}  // namespace Wiring
