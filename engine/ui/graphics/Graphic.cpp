/*
 * Caches a graphic's triangles until their inputs change, and gives the graphic a material of its
 * own on request.
 */
#include "engine/ui/graphics/Graphic.h"

namespace Engine {

void Graphic::SetMaterial(std::shared_ptr<const Material> material) {
  _material = std::move(material);
  // Drops the earlier copy, so that the next OwnMaterial call copies the new material instead of
  // returning the old one.
  _ownMaterial = nullptr;
}

std::shared_ptr<Material> Graphic::OwnMaterial() {
  if (!_ownMaterial) {
    _ownMaterial = _material ? _material->Copy() : std::make_shared<Material>("RPG/UI/Image");
    _material = _ownMaterial;
  }
  return _ownMaterial;
}

const VertexBuilder& Graphic::Triangles() {
  Rect area = GetRect().Area();
  if (_isBuilt && Tint == _builtTint && area == _builtArea && !HasChanged()) return _triangles;
  _isBuilt = true;
  _builtTint = Tint;
  _builtArea = area;
  _revision.Renew();
  _triangles.Clear();
  Build(_triangles, area);
  return _triangles;
}

}  // namespace Engine
