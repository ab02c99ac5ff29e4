#pragma once
#include "engine/base/Event.h"

namespace Features::EngineWrappers {

/// Reports when the application loses and regains the focus.
class IApplicationFocusTracker {
public:
  virtual ~IApplicationFocusTracker() = default;

  /// The argument is whether the game now has the focus.
  Event<bool> OnAppFocus;
};

}  // namespace Features::EngineWrappers
