#pragma once
#include "engine/base/Event.h"

namespace Features::EngineWrappers {

/// Tells when the player turns to something else, and when he comes back.
class IApplicationFocusTracker {
public:
  virtual ~IApplicationFocusTracker() = default;

  /// Whether the game has the player's eye from now on.
  Event<bool> OnAppFocus;
};

}  // namespace Features::EngineWrappers
