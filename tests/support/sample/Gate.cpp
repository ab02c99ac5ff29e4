/*
 * Writes a log line with the name of the object whose collider comes in, and keeps no state.
 */
#include "sample/Gate.h"

#include "engine/base/Log.h"
#include "engine/scene/PartField.h"

namespace Sample {

DESCRIBE(Gate)

void Gate::TriggerEntered(Engine::Component& collider) {
  Engine::Log::Info("{} passes the gate", collider.GetObject().Name());
}

}  // namespace Sample
