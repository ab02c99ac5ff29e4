/*
 * Shapes an upright capsule from its measures and the object's scale.
 */
#include "engine/physics/CapsuleCollider.h"

#include "engine/base/Describe.h"

namespace Engine {

void CapsuleCollider::SetRadius(float radius) {
  _radius = radius;
  Reshape();
}

void CapsuleCollider::SetHeight(float height) {
  _height = height;
  Reshape();
}

CollisionShape CapsuleCollider::MakeShape() const {
  Vector3 scale = glm::abs(GetTransform().Scale());
  // The cross-section must stay round, so the larger sideways scale counts: radius 0.5 at scale
  // (2, 1, 3) becomes 1.5.
  return CapsuleShape{_radius * std::max(scale.x, scale.z), _height * scale.y};
}

}  // namespace Engine

DESCRIBE(Engine::CapsuleCollider)
