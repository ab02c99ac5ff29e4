/*
 * Shapes a box from its size and the object's scale, whose sign is dropped so that mirroring gives
 * no negative edges.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/base/Describe.h"

namespace Engine {

void BoxCollider::SetSize(Vector3 size) {
  _size = size;
  Reshape();
}

CollisionShape BoxCollider::MakeShape() const { return BoxShape{_size * glm::abs(GetTransform().Scale())}; }

}  // namespace Engine

DESCRIBE(Engine::BoxCollider)
