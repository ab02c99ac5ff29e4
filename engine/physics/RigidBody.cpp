/*
 * Keeps the settings of a body here, while the body itself belongs to the collider on the same
 * object. Each setter stores its flag and then reshapes that collider. The velocity is not stored
 * here: it is read from and written to the collision world through Find.
 */
#include "engine/physics/RigidBody.h"

#include "engine/base/Describe.h"
#include "engine/physics/Physics.h"

namespace Engine {

void RigidBody::SetKinematic(bool isKinematic) {
  _isKinematic = isKinematic;
  Change();
}

void RigidBody::SetGravity(bool usesGravity) {
  _usesGravity = usesGravity;
  Change();
}

void RigidBody::SetDetectsCollisions(bool detectsCollisions) {
  _detectsCollisions = detectsCollisions;
  Change();
}

void RigidBody::Change() {
  // Without a collider only the field changes.
  if (auto* collider = GetObject().Find<Collider>()) collider->Reshape();
}

// Null unless a collider has a body and that body is dynamic. Velocity then returns 0, and
// SetVelocity drops its value.
CollisionWorld::Body* RigidBody::Find() const {
  Physics::Refresh();
  auto* collider = GetObject().Find<Collider>();
  return collider && collider->_body && CollisionWorld::IsDynamic(*collider->_body) ? collider->_body : nullptr;
}

Vector3 RigidBody::Velocity() const {
  auto* body = Find();
  return body ? CollisionWorld::VelocityOf(*body) : Vector3(0);
}

void RigidBody::SetVelocity(Vector3 velocity) {
  if (auto* body = Find()) CollisionWorld::SetVelocity(*body, velocity);
}

}  // namespace Engine

DESCRIBE(Engine::RigidBody)
