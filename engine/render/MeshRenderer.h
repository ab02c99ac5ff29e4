#pragma once
#include "engine/base/Record.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// Draws the mesh of its object's `MeshFilter` with the object's transform.
class MeshRenderer : public Renderer {
public:
  Bounds WorldBounds() const override;
  void Collect(DrawList& list) const override;

  RECORD(ReceiveShadows, CastShadows, _materials)
};

}  // namespace Engine
