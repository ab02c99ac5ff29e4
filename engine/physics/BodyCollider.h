#pragma once
#include "engine/base/Event.h"
#include "engine/physics/CapsuleCollider.h"

namespace Engine {

/// The body of a unit. While it is disabled, nothing hits the unit or collides with it.
class BodyCollider : public CapsuleCollider {
public:
  /// Raised when the unit runs into a dynamic RigidBody, with the other collider and the direction of movement.
  Event<Collider*, Vector3> Bumped;

  RECORD(_isTrigger, _center, _radius, _height)
};

}  // namespace Engine
