#pragma once
#include "engine/physics/CapsuleCollider.h"

namespace Engine {

/// The body of a unit. Switch it off, and nobody strikes the unit or runs into it any more.
class BodyCollider : public CapsuleCollider {
public:
  RECORD(_isTrigger, _center, _radius, _height)
};

}  // namespace Engine
