/*
 * Looks up the mesh through the object's `MeshFilter` on each call and caches nothing. The same
 * transform places both the bounds and the drawn mesh, so the two agree.
 */
#include "engine/render/MeshRenderer.h"

#include "engine/render/frame/DrawList.h"
#include "engine/render/MaterialField.h"
#include "engine/scene/MeshFilter.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

DESCRIBE(MeshRenderer)

namespace {

const Mesh* MeshOf(const MeshRenderer& renderer) {
  const MeshFilter* filter = renderer.GetObject().Find<MeshFilter>();
  return filter ? filter->GetMesh() : nullptr;
}

}  // namespace

// Without a mesh, the bounds still lie at the object's position.
Bounds MeshRenderer::WorldBounds() const {
  const Mesh* mesh = MeshOf(*this);
  return mesh ? mesh->LocalBounds().Transformed(GetTransform().ToWorld()) : Bounds{GetTransform().Position(), {}};
}

void MeshRenderer::Collect(DrawList& list) const {
  if (const Mesh* mesh = MeshOf(*this)) list.AddMesh(*mesh, GetTransform().ToWorld());
}

}  // namespace Engine
