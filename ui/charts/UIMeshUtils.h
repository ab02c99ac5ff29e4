#pragma once
#include "engine/ui/graphics/VertexBuilder.h"

/// Lines and discs for graphics that draw charts. All add to the triangles that are there.
namespace Features::UI::UIMeshUtils {

/// A line from point to point.
void AddLine(VertexBuilder& triangles, float thickness, const Color& color, std::span<const Vector2> positions);
/// The same, closed to a ring.
void AddOutline(VertexBuilder& triangles, float thickness, const Color& color, std::span<const Vector2> positions);
void AddSimpleLine(VertexBuilder& triangles, Vector2 start, Vector2 end, float thickness, const Color& color);

/// A filled polygon of equal corners, the first at an angle of so many degrees from the right.
struct Disc {
  Vector2 Center{0};
  int Segments = 5;
  float StartAngle = 90;
  float Radius = 1;
  std::span<const float> SegmentsFraction{};  // how far out each corner lies; none: all on the radius
  bool ConsiderSegmentsFillInUv = false;
};
/// Gives the corners. Fails when there are fractions, but not for each corner.
std::vector<Vector2> AddCircleAt(VertexBuilder& triangles, const Disc& disc, const Color& color);

}  // namespace Features::UI::UIMeshUtils
