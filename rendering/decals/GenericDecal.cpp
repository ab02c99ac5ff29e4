#include "rendering/decals/GenericDecal.h"

#include "engine/assets/Model.h"
#include "engine/render/Graphics.h"
#include "engine/render/MaterialField.h"
#include "engine/scene/Layers.h"
#include "engine/scene/PartField.h"
#include "rendering/decals/GroundProjection.h"

namespace Rendering {

DESCRIBE(GenericDecal)

void GenericDecal::Start() {
  static const std::unique_ptr<Mesh> quad = CreateQuad();  // a frame is drawn after its objects have gone
  if (!_mesh) _mesh = quad.get();
  uint32_t layers = 0;
  for (const std::string& layer : _layers) layers |= Layers::Bit(Layers::Number(layer));
  auto ground = ProjectDecalOnSurface(GetTransform().Position() + Up, layers);
  if (ground)
    _decalMatrix =
        Compose(ground->Position + Up * DecalHeight, LookRotation(ground->Normal), GetTransform().LocalScale());
}

void GenericDecal::Update() {
  if (_decalMatrix) Graphics::DrawMesh(*_mesh, *_decalMatrix, _material);
}

}  // namespace Rendering
