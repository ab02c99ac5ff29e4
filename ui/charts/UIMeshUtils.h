#pragma once
#include "engine/ui/graphics/VertexBuilder.h"

/// Lines and discs for graphics that draw charts. All append to the given VertexBuilder.
namespace Features::UI::UIMeshUtils {

/// A polyline through the positions.
void AddLine(VertexBuilder& triangles, float thickness, const Color& color, std::span<const Vector2> positions);
/// The same, closed to a ring.
void AddOutline(VertexBuilder& triangles, float thickness, const Color& color, std::span<const Vector2> positions);
void AddSimpleLine(VertexBuilder& triangles, Vector2 start, Vector2 end, float thickness, const Color& color);

/// A filled regular polygon. The angle of its first vertex is in degrees from the +x axis.
struct Disc {
  Vector2 Center{0};
  int Segments = 5;
  float StartAngle = 90;
  float Radius = 1;
  std::span<const float> SegmentsFraction{};  // each vertex's share of the radius; empty: all 1
  bool ConsiderSegmentsFillInUv = false;
};
/// Returns the rim's vertices. Throws when there are fractions, but fewer than segments.
std::vector<Vector2> AddCircleAt(VertexBuilder& triangles, const Disc& disc, const Color& color);

}  // namespace Features::UI::UIMeshUtils
