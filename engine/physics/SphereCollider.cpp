/*
 * Makes a sphere from the radius and the object's scale, and reshapes the collider when the radius
 * is set.
 */
#include "engine/physics/SphereCollider.h"

#include "engine/base/Describe.h"

namespace Engine {

void SphereCollider::SetRadius(float radius) {
  _radius = radius;
  Reshape();
}

CollisionShape SphereCollider::MakeShape() const {
  // Mirrored axes count by their size: radius 0.5 at scale (-2, 1, 1) gives 1.
  Vector3 scale = glm::abs(GetTransform().Scale());
  return SphereShape{_radius * std::max({scale.x, scale.y, scale.z})};
}

}  // namespace Engine

DESCRIBE(Engine::SphereCollider)
