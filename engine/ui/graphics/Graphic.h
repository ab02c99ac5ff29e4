#pragma once
#include "engine/render/Material.h"
#include "engine/ui/graphics/VertexBuilder.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

/// Something that an element shows, and that catches the pointer over its rectangle.
///
/// A kind of graphic builds its own triangles in `Build`. They are kept until its rectangle or one of its fields has
/// changed, or until it is marked.
class Graphic : public Component {
public:
  Color Tint;
  /// Off: pointers pass through to what lies behind.
  bool CatchesPointers = true;

  /// A shader by name, for a material of its own; none is the plain picture.
  std::string Shader;
  const std::shared_ptr<Material>& SharedMaterial() const { return _material; }
  void SetMaterial(std::shared_ptr<Material> material);
  /// The material for changing: at the first call the graphic takes a copy of its own, so that nothing else changes
  /// with it.
  Material& OwnMaterial();

  RectTransform& GetRect() { return RectTransform::Of(GetObject()); }

  /// Has the triangles built again before the next drawing.
  void MarkChanged() { _isMarked = true; }

  /// Tints the graphic beside its own colour; controls show their state with it.
  Color StateTint;

protected:
  /// Adds the triangles for a rectangle, as seen from the pivot.
  virtual void Build(VertexBuilder& triangles, const Rect& area) = 0;
  /// Whether a field has changed since the last building.
  virtual bool HasChanged() const { return false; }

private:
  friend class CanvasPainter;

  std::shared_ptr<Material> _material;
  bool _ownsMaterial = false;
  bool _isMarked = true;
};

}  // namespace Engine
