#pragma once
#include "engine/base/Event.h"
#include "engine/base/Record.h"
#include "engine/physics/Collider.h"

namespace Core {

/// Raises events for services when a collider enters or leaves a trigger of its object.
class TriggerTracker : public Component {
public:
  Event<Collider*> TriggerEnter;
  Event<Collider*> TriggerExit;

  /// Removes all subscribers.
  void Reset();

  RECORD()

private:
  void TriggerEntered(Component& collider) override;
  void TriggerLeft(Component& collider) override;
};

}  // namespace Core
