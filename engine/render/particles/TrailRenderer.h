#pragma once
#include "engine/render/particles/Band.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// A band behind a moving object, such as an arrow or a blade. It is cleared whenever its object is activated, so a
/// pooled one draws no streak from its previous position.
class TrailRenderer : public Renderer {
public:
  TrailRenderer() { ReceiveShadows = CastShadows = false; }

  BandLook Look;
  /// The lifetime of a point, in seconds.
  float Time = 0.5f;
  /// The minimum distance between two points, in metres.
  float MinDistance = 0.05f;
  /// If false, no points are added and the trail runs out.
  bool Emitting = true;

  void Clear() { _points.clear(); }

  Bounds WorldBounds() const override;
  void Collect(DrawList& list) const override;

  RECORD(Look, Time, MinDistance, Emitting, _materials)

protected:
  void Enabled() override;
  void LateUpdate() override;

private:
  struct Point {
    Vector3 Position;
    float Age;
  };
  std::vector<Point> _points;  // oldest first
};

}  // namespace Engine
