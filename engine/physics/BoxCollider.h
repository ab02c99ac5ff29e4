#pragma once
#include "engine/base/Record.h"
#include "engine/physics/Collider.h"

namespace Engine {

/// A box that turns with its object.
class BoxCollider : public Collider {
public:
  Vector3 Size() const { return _size; }
  void SetSize(Vector3 size);

  RECORD(_isTrigger, _center, _size)

private:
  CollisionShape MakeShape() const override;

  Vector3 _size{1};
};

}  // namespace Engine
