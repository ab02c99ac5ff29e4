/*
 * Passes trigger notices on to subscribers, with the component cast to a collider.
 */
#include "core/helpers/TriggerTracker.h"

#include "engine/base/Describe.h"

namespace Core {

void TriggerTracker::Reset() {
  TriggerEnter.Clear();
  TriggerExit.Clear();
}

void TriggerTracker::TriggerEntered(Component& collider) {
  // The cast to a reference throws std::bad_cast for a component of another class, before the
  // event is raised.
  TriggerEnter.RaiseGuarded("trigger", &dynamic_cast<Collider&>(collider));
}
void TriggerTracker::TriggerLeft(Component& collider) {
  TriggerExit.RaiseGuarded("trigger", &dynamic_cast<Collider&>(collider));
}

}  // namespace Core

DESCRIBE(Core::TriggerTracker)
