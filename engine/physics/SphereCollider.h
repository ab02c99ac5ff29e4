#pragma once
#include "engine/base/Record.h"
#include "engine/physics/Collider.h"

namespace Engine {

/// A sphere. The largest component of its object's scale applies to all axes.
class SphereCollider : public Collider {
public:
  float Radius() const { return _radius; }
  void SetRadius(float radius);

  RECORD(_isTrigger, _center, _radius)

private:
  CollisionShape MakeShape() const override;

  float _radius = 0.5f;
};

}  // namespace Engine
