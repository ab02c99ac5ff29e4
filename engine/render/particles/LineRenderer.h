#pragma once
#include "engine/render/particles/Band.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// A band through world-space points, such as lightning between two enemies. Its owner sets the points every frame.
class LineRenderer : public Renderer {
public:
  LineRenderer() { ReceiveShadows = CastShadows = false; }

  BandLook Look;
  std::vector<Vector3> Points;

  Bounds WorldBounds() const override;
  void Collect(DrawList& list) const override { AddBand(list, Look, Points); }

  RECORD(Look, Points, _materials)
};

}  // namespace Engine
