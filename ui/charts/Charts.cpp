#include "ui/charts/Charts.h"

#include "engine/render/MaterialField.h"
#include "engine/scene/PartField.h"
#include "ui/charts/UIMeshUtils.h"

namespace Features::UI {

DESCRIBE(UIStats)
DESCRIBE(UIStatsFill)
DESCRIBE(UILineRenderer)

void UIStats::Build(VertexBuilder& triangles, const Rect& area) {
  triangles.SetPicture(_texture ? Texture(_texture.Value()) : Texture());
  std::vector<Vector2> rim = UIMeshUtils::AddCircleAt(
      triangles, {.Center = area.Center(), .Segments = Cegments, .StartAngle = _startAngle, .Radius = area.Size.x / 2},
      Tint);
  triangles.SetPicture({});
  for (int i = 1; i < LinesCount; i++) {
    std::vector<Vector2> ring = rim;
    for (Vector2& corner : ring)
      corner = area.Center() + (corner - area.Center()) * (static_cast<float>(i) / static_cast<float>(LinesCount));
    UIMeshUtils::AddOutline(triangles, LinesThickness, LinesColor, ring);
  }
  UIMeshUtils::AddOutline(triangles, OutlineThickness, OutlineColor, rim);
  for (Vector2 corner : rim) {
    Vector2 end = corner - Normalize(corner - area.Center()) * (LinesThickness / 2);
    UIMeshUtils::AddSimpleLine(triangles, area.Center(), end, CenterLinesThickness, CenterLinesColor);
  }
}

void UIStatsFill::Build(VertexBuilder& triangles, const Rect& area) {
  _built = CegmentsFill;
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

void UILineRenderer::Build(VertexBuilder& triangles, const Rect&) {
  _built = Points;
  UIMeshUtils::AddLine(triangles, 2, Tint, Points);
}

}  // namespace Features::UI
