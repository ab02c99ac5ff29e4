/*
 * Turns a line of points into a strip of quads that face the camera, written straight into the
 * draw list's sprite vertices. Each point gets one edge, shared by the quads on both sides.
 */
#include "engine/render/particles/Band.h"

#include "engine/base/Describe.h"
#include "engine/render/frame/DrawList.h"

namespace Engine {

DESCRIBE(BandLook)

namespace {

struct Edge {
  Vector3 Side;
  ColorBytes Color;
};

// The cross product is perpendicular to both the band and the line of sight, which turns the flat
// side to the viewer. Side is half the width, as it is applied in both directions.
Edge MakeEdge(const DrawList& list, const BandLook& look, Vector3 point, Vector3 direction, float t) {
  float width = look.Width * (look.WidthOverLength.Keys.empty() ? 1 : look.WidthOverLength.Evaluate(t));
  return {Normalize(glm::cross(direction, point - list.ViewPosition())) * (width * 0.5f),
          ToBytes(look.ColorOverLength.Evaluate(t).ToVector())};
}

}  // namespace

void AddBand(DrawList& list, const BandLook& look, std::span<const Vector3> points) {
  if (points.size() < 2 || !list.IsVisible()) return;
  size_t last = points.size() - 1;
  auto edge = [&](size_t i) {
    // Inner points use the direction between their two neighbours, which smooths bends; the end
    // points use their only segment.
    Vector3 direction = points[std::min(i + 1, last)] - points[i > 0 ? i - 1 : 0];
    return MakeEdge(list, look, points[i], direction, static_cast<float>(i) / last);
  };
  SpriteVertex* vertex = list.AddSprites(last).data();
  Edge from = edge(0);
  for (size_t i = 0; i < last; i++) {
    Edge to = edge(i + 1);
    // With 5 points, the second quad runs from 0.25 to 0.5 along the texture.
    float begin = static_cast<float>(i) / last, end = static_cast<float>(i + 1) / last;
    *vertex++ = {Vector4(points[i] - from.Side, 1), {begin, 0}, from.Color};
    *vertex++ = {Vector4(points[i + 1] - to.Side, 1), {end, 0}, to.Color};
    *vertex++ = {Vector4(points[i] + from.Side, 1), {begin, 1}, from.Color};
    *vertex++ = {Vector4(points[i + 1] + to.Side, 1), {end, 1}, to.Color};
    from = to;
  }
}

}  // namespace Engine
