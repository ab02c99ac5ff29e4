#pragma once
#include "engine/render/particles/Band.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// A band through points of the world, such as a flash between two enemies. Its owner sets the points each frame.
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
