/*
 * Builds the meshes of the charts and decides when they are out of date. Chart::Build stores a
 * hash of the chart's values, and HasChanged compares it with a fresh one. Each chart composes its
 * shape from the UIMeshUtils helpers, which append to the same vertex builder, so pieces are
 * layered in the order of the calls.
 */
#include "ui/charts/Charts.h"

#include "engine/render/MaterialField.h"
#include "engine/scene/PartField.h"
#include "ui/charts/UIMeshUtils.h"

namespace Features::UI {

DESCRIBE(UIStats)
DESCRIBE(UIStatsFill)
DESCRIBE(UILineRenderer)

namespace {

template <class T>
void AddValue(Fingerprint& hash, const T& value) {
  // Widens bool, int and size_t alike to one type, so that they all go through the same overload
  // of Add.
  if constexpr (std::is_integral_v<T>) {
    hash.Add(static_cast<uint64_t>(value));
  } else if constexpr (std::is_same_v<T, Color>) {
    for (float channel : {value.R, value.G, value.B, value.A}) hash.Add(channel);
  } else if constexpr (std::ranges::range<T>) {
    // The length goes in first, so that a list's elements cannot be confused with the values
    // hashed after it.
    AddValue(hash, value.size());
    for (const auto& element : value) hash.Add(element);
  } else {
    hash.Add(value);
  }
}

uint64_t Hash(const auto&... values) {
  Fingerprint hash;
  (AddValue(hash, values), ...);
  return hash.Value();
}

}  // namespace

void Chart::Build(VertexBuilder& triangles, const Rect& area) {
  // Stored before the mesh is built: if BuildChart throws, HasChanged stays false until a value
  // changes.
  _builtHash = HashValues();
  BuildChart(triangles, area);
}

uint64_t UIStats::HashValues() const {
  return Hash(Cegments, OutlineColor, OutlineThickness, LinesCount, LinesColor, LinesThickness, CenterLinesColor,
              CenterLinesThickness);
}

void UIStats::BuildChart(VertexBuilder& triangles, const Rect& area) {
  triangles.SetPicture(_texture ? Texture(_texture.Value()) : Texture());
  std::vector<Vector2> rim = UIMeshUtils::AddCircleAt(
      triangles, {.Center = area.Center(), .Segments = Cegments, .StartAngle = _startAngle, .Radius = area.Size.x / 2},
      Tint);
  // Only the disc carries the texture; the lines that follow are plain colour.
  triangles.SetPicture({});
  // With LinesCount 4 the rings lie at 1/4, 1/2 and 3/4 of the radius, and the outline is the
  // fourth. With 0 or 1 there are no inner rings.
  for (int i = 1; i < LinesCount; i++) {
    std::vector<Vector2> ring = rim;
    for (Vector2& corner : ring)
      corner = area.Center() + (corner - area.Center()) * (static_cast<float>(i) / static_cast<float>(LinesCount));
    UIMeshUtils::AddOutline(triangles, LinesThickness, LinesColor, ring);
  }
  UIMeshUtils::AddOutline(triangles, OutlineThickness, OutlineColor, rim);
  for (Vector2 corner : rim) {
    // Each spoke stops half a line's thickness before its corner: with LinesThickness 1, it is 0.5
    // shorter than the radius.
    Vector2 end = corner - Normalize(corner - area.Center()) * (LinesThickness / 2);
    UIMeshUtils::AddSimpleLine(triangles, area.Center(), end, CenterLinesThickness, CenterLinesColor);
  }
}

uint64_t UIStatsFill::HashValues() const {
  return Hash(Cegments, CegmentsFill, ConsiderCegmentsFillInUv, OutlineColor, OutlineThickness, AddPoints, PointsColor,
              PointsRadius, PointsSegments);
}

void UIStatsFill::BuildChart(VertexBuilder& triangles, const Rect& area) {
  // With a radius of 100, a fraction of 0.4 puts its corner 40 from the centre. An empty
  // CegmentsFill gives the full polygon; one shorter than Cegments makes AddCircleAt throw.
  std::vector<Vector2> rim = UIMeshUtils::AddCircleAt(triangles,
                                                      {.Center = area.Center(),
                                                       .Segments = Cegments,
                                                       .StartAngle = _startAngle,
                                                       .Radius = area.Size.x / 2,
                                                       .SegmentsFraction = CegmentsFill,
                                                       .ConsiderSegmentsFillInUv = ConsiderCegmentsFillInUv},
                                                      Tint);
  UIMeshUtils::AddOutline(triangles, OutlineThickness, OutlineColor, rim);
  if (!AddPoints) return;
  for (Vector2 corner : rim)
    UIMeshUtils::AddCircleAt(
        triangles, {.Center = corner, .Segments = PointsSegments, .StartAngle = _startAngle, .Radius = PointsRadius},
        PointsColor);
}

uint64_t UILineRenderer::HashValues() const { return Hash(Points); }

// The area is ignored, and fewer than two points draw nothing.
void UILineRenderer::BuildChart(VertexBuilder& triangles, const Rect&) {
  UIMeshUtils::AddLine(triangles, 2, Tint, Points);
}

}  // namespace Features::UI
