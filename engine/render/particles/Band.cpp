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

Edge MakeEdge(const DrawList& list, const BandLook& look, Vector3 point, Vector3 way, float share) {
  float width = look.Width * (look.WidthOverLength.Keys.empty() ? 1 : look.WidthOverLength.Evaluate(share));
  return {Normalize(glm::cross(way, point - list.ViewPosition())) * (width * 0.5f),
          ToBytes(look.ColorOverLength.Evaluate(share).ToVector())};
}

}  // namespace

void AddBand(DrawList& list, const BandLook& look, std::span<const Vector3> points) {
  if (points.size() < 2 || !list.IsSeen()) return;
  size_t last = points.size() - 1;
  auto edge = [&](size_t i) {
    Vector3 way = points[std::min(i + 1, last)] - points[i > 0 ? i - 1 : 0];
    return MakeEdge(list, look, points[i], way, static_cast<float>(i) / last);
  };
  SpriteVertex* corner = list.AddSprites(last).data();
  Edge from = edge(0);
  for (size_t i = 0; i < last; i++) {
    Edge to = edge(i + 1);
    float begin = static_cast<float>(i) / last, end = static_cast<float>(i + 1) / last;
    *corner++ = {Vector4(points[i] - from.Side, 1), {begin, 0}, from.Color};
    *corner++ = {Vector4(points[i + 1] - to.Side, 1), {end, 0}, to.Color};
    *corner++ = {Vector4(points[i] + from.Side, 1), {begin, 1}, from.Color};
    *corner++ = {Vector4(points[i + 1] + to.Side, 1), {end, 1}, to.Color};
    from = to;
  }
}

}  // namespace Engine
