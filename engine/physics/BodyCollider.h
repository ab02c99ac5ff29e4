#pragma once
#include "engine/base/Event.h"
#include "engine/physics/CapsuleCollider.h"

namespace Engine {

/// The body of a unit. Switch it off, and nobody strikes the unit or runs into it any more.
class BodyCollider : public CapsuleCollider {
public:
  /// It runs into something that a RigidBody lets move: into what, and in which direction it runs.
  Event<Collider*, Vector3> Bumped;

  RECORD(_isTrigger, _center, _radius, _height)
};

}  // namespace Engine
