/*
 * Finds the ground once in Start and keeps the result as a matrix, with which Update draws the
 * mesh each frame.
 */
#include "rendering/decals/GenericDecal.h"

#include "engine/assets/Model.h"
#include "engine/render/Graphics.h"
#include "engine/render/MaterialField.h"
#include "engine/scene/PartField.h"
#include "rendering/decals/RenderingExtensions.h"

namespace Rendering {

DESCRIBE(GenericDecal)

void GenericDecal::Start() {
  using namespace RenderingExtensions;
  static const std::unique_ptr<Mesh> quad = CreateQuad();  // static: must outlive the component
  if (!_mesh) _mesh = quad.get();
  auto ground = ProjectDecalOnSurface(GetTransform().Position() + Up, LayerMask(_layers));
  // Leaves the matrix empty, so Update draws nothing.
  if (!ground) return;
  // LookRotation aims +z. The quad's front is -z, so its +z has to point into the ground for the
  // front to face up.
  Vector3 forward = _mesh.Value() == quad.get() ? -ground->Normal : ground->Normal;  // the quad faces backwards
  _decalMatrix = Compose(ground->Position + Up * DecalHeight, LookRotation(forward), GetTransform().LocalScale());
}

void GenericDecal::Update() {
  if (_decalMatrix) Graphics::DrawMesh(*_mesh, *_decalMatrix, _material);
}

}  // namespace Rendering
