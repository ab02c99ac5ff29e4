#include "engine/ui/graphics/Graphic.h"

namespace Engine {

const std::shared_ptr<Material>& Graphic::SharedMaterial() {
  if (!_shader.empty()) _material = std::make_shared<Material>(std::exchange(_shader, {}));
  return _material;
}

void Graphic::SetMaterial(std::shared_ptr<Material> material) {
  _shader.clear();
  _material = std::move(material);
  _ownsMaterial = false;
}

Material& Graphic::OwnMaterial() {
  if (!_ownsMaterial) _material = SharedMaterial() ? _material->Copy() : std::make_shared<Material>("RPG/UI/Image");
  _ownsMaterial = true;
  return *_material;
}

const VertexBuilder& Graphic::Triangles() {
  Rect area = GetRect().Area();
  if (!_isMarked && Tint == _builtTint && area == _builtArea && !HasChanged()) return _triangles;
  _isMarked = false;
  _builtTint = Tint;
  _builtArea = area;
  _revision.Renew();
  _triangles.Clear();
  Build(_triangles, area);
  return _triangles;
}

}  // namespace Engine
