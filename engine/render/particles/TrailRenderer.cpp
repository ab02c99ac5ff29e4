#include "engine/render/particles/TrailRenderer.h"

#include "engine/render/MaterialField.h"
#include "engine/tasks/Clock.h"

namespace Engine {

DESCRIBE(TrailRenderer)

namespace {

/// Adds a point between each two, on the bow that leads through their neighbours: a blade is round in a few frames.
void Round(std::vector<Vector3>& way) {
  static std::vector<Vector3> corners;  // kept, so that no frame allocates
  corners.swap(way);
  way.clear();
  for (size_t i = 0; i + 1 < corners.size(); i++) {
    Vector3 before = corners[i ? i - 1 : 0], beyond = corners[std::min(i + 2, corners.size() - 1)];
    way.push_back(corners[i]);
    way.push_back((corners[i] + corners[i + 1]) * 0.5625f - (before + beyond) * 0.0625f);
  }
  if (!corners.empty()) way.push_back(corners.back());
}

}  // namespace

void TrailRenderer::Enabled() {
  Renderer::Enabled();
  Clear();
}

void TrailRenderer::LateUpdate() {
  for (Point& point : _points) point.Age += Clock::Delta();
  std::erase_if(_points, [&](const Point& point) { return point.Age >= Time; });
  if (!Emitting) return;
  Vector3 here = GetTransform().Position();
  if (_points.empty() || glm::distance(_points.back().Position, here) >= MinDistance) _points.push_back({here, 0});
}

Bounds TrailRenderer::WorldBounds() const {
  Bounds box{GetTransform().Position(), Vector3(_points.empty() ? 0 : Look.Width)};
  for (const Point& point : _points) box = box.Joined({point.Position, Vector3(Look.Width)});
  return box;
}

void TrailRenderer::Collect(DrawList& list) const {
  static std::vector<Vector3> way;  // kept, so that no frame allocates
  way.clear();
  if (Emitting) way.push_back(GetTransform().Position());
  for (auto point = _points.rbegin(); point != _points.rend(); ++point) way.push_back(point->Position);
  Round(way);
  Round(way);
  AddBand(list, Look, way);
}

}  // namespace Engine
