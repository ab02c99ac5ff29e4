/*
 * Registers a joint with Physics while it is enabled. A changed setting only marks the joints as
 * outdated; the next refresh rebuilds them.
 */
#include "engine/physics/Joint.h"

#include "engine/physics/Physics.h"
#include "engine/scene/PartField.h"

namespace Engine {

void Joint::SetConnectedBody(RigidBody* body) {
  _connectedBody = body;
  Physics::OutdateJoints();
}

void Joint::SetMotion(JointMotion motion) {
  _motion = motion;
  Physics::OutdateJoints();
}

void Joint::Enabled() { Physics::Add(*this); }
void Joint::Disabled() { Physics::Remove(*this); }

}  // namespace Engine

DESCRIBE(Engine::Joint)
