#pragma once
#include "engine/base/Record.h"
#include "engine/physics/Collider.h"

namespace Engine {

/// An upright capsule. The height includes the round ends.
class CapsuleCollider : public Collider {
public:
  float Radius() const { return _radius; }
  void SetRadius(float radius);
  float Height() const { return _height; }
  void SetHeight(float height);

  RECORD(_isTrigger, _center, _radius, _height)

protected:
  CollisionShape MakeShape() const override;

  float _radius = 0.5f;
  float _height = 2;
};

}  // namespace Engine
