#pragma once
#include "engine/base/Curve.h"
#include "engine/render/particles/Gradient.h"

namespace Engine {

class DrawList;

/// The looks of a band: how wide and in which colour it is from its beginning to its end.
struct BandLook {
  float Width = 0.2f;
  Curve WidthOverLength;  // shares of the width; without keys all of it
  Gradient ColorOverLength;

  RECORD(Width, WidthOverLength, ColorOverLength)
};

/// Draws a band through points of the world, always with its broad side to the camera.
void AddBand(DrawList& list, const BandLook& look, std::span<const Vector3> points);

}  // namespace Engine
