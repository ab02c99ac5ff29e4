#pragma once
#include "engine/base/Record.h"
#include "engine/physics/Collider.h"

namespace Engine {

/// The triangles of the object's MeshFilter, solid from their front.
class MeshCollider : public Collider {
public:
  RECORD(_isTrigger, _center)

private:
  CollisionShape MakeShape() const override;
};

}  // namespace Engine
