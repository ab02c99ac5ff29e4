#pragma once
#include "engine/base/Curve.h"
#include "engine/render/particles/Gradient.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// A band behind a moving object: the way of an arrow, the swing of a blade. It begins anew whenever its object becomes
/// active, so a pooled one draws no streak from its last place.
class TrailRenderer : public Renderer {
public:
  float Time = 0.5f;  // seconds until a piece of the band has gone
  float Width = 0.2f;
  Curve WidthOverLength;  // from the object to the end of the band
  Gradient ColorOverLength;
  bool Emitting = true;
  float MinDistance = 0.05f;  // metres between two points of the band

  void Clear() { _points.clear(); }

  Bounds WorldBounds() const override;
  void Collect(DrawList& list) const override;
  void Enabled() override;
  void LateUpdate() override;

private:
  struct Point {
    Vector3 Position;
    float Age;
  };
  std::vector<Point> _points;  // the newest last
};

}  // namespace Engine
