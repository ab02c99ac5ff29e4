#pragma once
#include "engine/base/Curve.h"
#include "engine/render/particles/Gradient.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// A band through points of the world, such as a flash between two enemies. Its owner sets the points each frame.
class LineRenderer : public Renderer {
public:
  std::vector<Vector3> Points;
  float Width = 0.2f;
  Curve WidthOverLength;
  Gradient ColorOverLength;

  Bounds WorldBounds() const override;
  void Collect(DrawList& list) const override;
};

}  // namespace Engine
