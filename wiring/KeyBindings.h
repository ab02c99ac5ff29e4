#pragma once
#include "engine/input/KeyFingers.h"

namespace Wiring {

/// The keys with which the game is played at a desk. Each presses what a finger would press.
std::vector<Engine::KeyFinger> DefaultKeyBindings();

}  // namespace Wiring
