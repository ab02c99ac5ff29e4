#pragma once
#include "engine/assets/Revision.h"
#include "engine/render/Material.h"
#include "engine/ui/graphics/VertexBuilder.h"
#include "engine/ui/layout/Fingerprint.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

/// Something that an element shows, and that catches the pointer over its rectangle.
///
/// A subclass builds its own triangles in `Build`. They are cached until its rectangle or one of its fields has
/// changed.
class Graphic : public Component {
public:
  Color Tint;
  /// Tints the graphic beside its own colour; controls show their state with it.
  Color StateTint;
  /// Off: pointers pass through to what lies behind.
  bool CatchesPointers = true;

  /// Null: the default material.
  const std::shared_ptr<const Material>& SharedMaterial() const { return _material; }
  void SetMaterial(std::shared_ptr<const Material> material);
  /// The material for changing: a copy that this graphic alone draws with, made at the first call.
  std::shared_ptr<Material> OwnMaterial();

  RectTransform& GetRect() { return RectTransform::Of(GetObject()); }

  /// The length that the graphic wants along an axis, 0 for x and 1 for y, or a negative number when any will do.
  virtual float PreferredLength([[maybe_unused]] int axis) { return -1; }
  /// Adds what that length depends on.
  virtual void AddLayoutInputs([[maybe_unused]] Fingerprint& inputs) {}

  /// The triangles as they are to be drawn now, and their unique revision.
  const VertexBuilder& Triangles();
  uint64_t TrianglesRevision() const { return _revision.Value(); }

  /// Whether it is snapped to whole pixels when it is not rotated, as text is.
  virtual bool IsSharp() const { return false; }

protected:
  /// Adds the triangles for a rectangle, relative to the pivot.
  virtual void Build(VertexBuilder& triangles, const Rect& area) = 0;
  /// Whether a field has changed since the last building.
  virtual bool HasChanged() const { return false; }

  std::shared_ptr<const Material> _material;

private:
  std::shared_ptr<Material> _ownMaterial;

  VertexBuilder _triangles;
  Revision _revision;
  bool _isBuilt = false;
  Color _builtTint;
  Rect _builtArea;
};

}  // namespace Engine
