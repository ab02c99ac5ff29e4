#pragma once
#include "engine/base/Event.h"
#include "engine/base/Record.h"
#include "engine/physics/Collider.h"

namespace Core {

/// Tells services who enters and leaves the triggers of its object.
class TriggerTracker : public Component {
public:
  Event<Collider*> TriggerEnter;
  Event<Collider*> TriggerExit;

  /// Lets go of everybody who listens.
  void Reset();

  RECORD()

private:
  void TriggerEntered(Component& collider) override;
  void TriggerLeft(Component& collider) override;
};

}  // namespace Core
