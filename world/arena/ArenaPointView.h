#pragma once
#include "core/helpers/TriggerTracker.h"
#include "engine/scene/Handle.h"

namespace Features::Arena {

/// A star that has fallen from an enemy.
class ArenaPointView : public Component {
public:
  /// Its object is inactive until the star has landed.
  Core::TriggerTracker& Tracker() { return *_triggerTracker; }

  RECORD(_triggerTracker)

private:
  Handle<Core::TriggerTracker> _triggerTracker;
};

}  // namespace Features::Arena
