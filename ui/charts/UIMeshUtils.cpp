/*
 * Turns lines and discs into triangles. Every line is made of four-vertex pieces from AddPiece,
 * whose fixed vertex order lets AddLine and AddOutline fill the corners between neighbouring
 * pieces by index. AddCircleAt returns its rim counterclockwise for a positive radius, which is
 * the direction AddOutline needs.
 */
#include "ui/charts/UIMeshUtils.h"

namespace Features::UI::UIMeshUtils {

namespace {

/// From the middle of a line to its right side, which is the outside of a counterclockwise outline.
Vector2 SideOf(Vector2 start, Vector2 end, float thickness) {
  Vector2 way = Normalize(end - start);
  // For a line along +x with thickness 2 this is (0, -1).
  return Vector2(way.y, -way.x) * (thickness / 2);
}

/// Adds the four vertices of one line segment and returns the index of the first.
uint32_t AddPiece(VertexBuilder& triangles, Vector2 start, Vector2 end, float thickness, const Color& color) {
  Vector2 side = SideOf(start, end, thickness);
  // The order is start left, start right, end left, end right; callers reach these corners as
  // first + 0 to first + 3.
  uint32_t first = triangles.AddVertex(start - side, color);
  for (Vector2 corner : {start + side, end - side, end + side}) triangles.AddVertex(corner, color);
  triangles.AddTriangle(first, first + 1, first + 2);
  triangles.AddTriangle(first + 2, first + 1, first + 3);
  return first;
}

}  // namespace

void AddLine(VertexBuilder& triangles, float thickness, const Color& color, std::span<const Vector2> positions) {
  std::optional<uint32_t> before;
  // Written as i + 1 < size because size - 1 would wrap around for an empty span.
  for (size_t i = 0; i + 1 < positions.size(); i++) {
    uint32_t piece = AddPiece(triangles, positions[i], positions[i + 1], thickness, color);
    if (before) {  // closes the gap at the corner
      // A bend opens a gap on its outer side only. The first triangle covers the right side, the
      // second the left, so turns in both directions are closed.
      triangles.AddTriangle(piece, *before + 3, piece + 1);
      triangles.AddTriangle(*before + 2, *before + 3, piece);
    }
    before = piece;
  }
}

void AddOutline(VertexBuilder& triangles, float thickness, const Color& color, std::span<const Vector2> positions) {
  std::vector<uint32_t> pieces;
  for (size_t i = 0; i < positions.size(); i++)
    pieces.push_back(AddPiece(triangles, positions[i], positions[(i + 1) % positions.size()], thickness, color));
  for (size_t i = 0; i < pieces.size(); i++) {
    // Adding the size before subtracting 1 avoids unsigned wrap-around: with 5 pieces, piece 0
    // follows piece 4. Only the right side is filled, as that is the outer one at the convex
    // corners of a counterclockwise outline.
    uint32_t before = pieces[(i + pieces.size() - 1) % pieces.size()];
    triangles.AddTriangle(pieces[i], before + 3, pieces[i] + 1);
  }
}

void AddSimpleLine(VertexBuilder& triangles, Vector2 start, Vector2 end, float thickness, const Color& color) {
  AddPiece(triangles, start, end, thickness, color);
}

std::vector<Vector2> AddCircleAt(VertexBuilder& triangles, const Disc& disc, const Color& color) {
  // A negative number of segments counts as zero, which leaves a lone centre vertex and an empty
  // rim.
  size_t count = static_cast<size_t>(std::max(disc.Segments, 0));
  if (!disc.SegmentsFraction.empty() && disc.SegmentsFraction.size() < count)
    throw std::out_of_range("a chart needs a fraction for each of its corners");
  constexpr Vector2 middleUv(0.5f);
  uint32_t middle = triangles.AddVertex(disc.Center, color, middleUv);
  std::vector<Vector2> rim;
  for (size_t i = 0; i < count; i++) {
    float angle = glm::radians(disc.StartAngle + 360 * static_cast<float>(i) / static_cast<float>(count));
    float fraction = disc.SegmentsFraction.empty() ? 1 : disc.SegmentsFraction[i];
    Vector2 way(std::cos(angle), std::sin(angle));
    rim.push_back(disc.Center + way * disc.Radius * fraction);
    // The rim lies 0.25 from the middle of the texture. With ConsiderSegmentsFillInUv a fraction
    // of 0.4 shrinks that to 0.1, so the picture is cropped instead of squeezed.
    triangles.AddVertex(rim.back(), color, middleUv + way * 0.25f * (disc.ConsiderSegmentsFillInUv ? fraction : 1));
  }
  for (uint32_t i = 0; i < count; i++)
    triangles.AddTriangle(middle, middle + 1 + i, middle + 1 + (i + 1) % static_cast<uint32_t>(count));
  return rim;
}

}  // namespace Features::UI::UIMeshUtils
