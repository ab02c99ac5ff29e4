/*
 * Makes a shape from the MeshFilter's mesh and the transform's scale. Without a filter the mesh is
 * null, which yields an empty shape.
 */
#include "engine/physics/MeshCollider.h"

#include "engine/base/Describe.h"
#include "engine/scene/MeshFilter.h"

namespace Engine {

CollisionShape MeshCollider::MakeShape() const {
  const auto* filter = GetObject().Find<MeshFilter>();
  return MeshShape{filter ? filter->GetMesh() : nullptr, GetTransform().Scale()};
}

}  // namespace Engine

DESCRIBE(Engine::MeshCollider)
