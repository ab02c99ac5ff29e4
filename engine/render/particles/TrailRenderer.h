#pragma once
#include "engine/render/particles/Band.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// A band behind a moving object: the way of an arrow, the swing of a blade. It begins anew whenever its object becomes
/// active, so a reused one draws no streak from its last place.
class TrailRenderer : public Renderer {
public:
  TrailRenderer() { ReceiveShadows = CastShadows = false; }

  BandLook Look;
  /// Seconds until a piece of the band has gone.
  float Time = 0.5f;
  /// Metres between two points of the band.
  float MinDistance = 0.05f;
  /// Off: the band grows no longer and fades.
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
  std::vector<Point> _points;  // the oldest first
};

}  // namespace Engine
