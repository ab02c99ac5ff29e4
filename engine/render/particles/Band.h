#pragma once
#include "engine/base/Curve.h"
#include "engine/render/particles/Gradient.h"

namespace Engine {

class DrawList;

/// The width and colour of a band (a ribbon of quads) along its length.
struct BandLook {
  float Width = 0.2f;
  Curve WidthOverLength;  // multiplies Width; 1 without keys
  Gradient ColorOverLength;

  RECORD(Width, WidthOverLength, ColorOverLength)
};

/// Adds a camera-facing band through world-space points.
void AddBand(DrawList& list, const BandLook& look, std::span<const Vector3> points);

}  // namespace Engine
