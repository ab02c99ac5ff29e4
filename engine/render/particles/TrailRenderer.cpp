/*
 * Records where an object has been and draws a smoothed band through those points. LateUpdate ages
 * the points, drops expired ones and adds the current position once it is far enough from the
 * last. Collect orders them newest first and subdivides the path twice, which turns n points into
 * 4n - 3.
 */
#include "engine/render/particles/TrailRenderer.h"

#include "engine/render/MaterialField.h"
#include "engine/tasks/Clock.h"

namespace Engine {

DESCRIBE(TrailRenderer)

namespace {

/// Inserts a Catmull-Rom midpoint into each segment, since a blade's swing lasts only a few frames.
void Subdivide(std::vector<Vector3>& path) {
  static std::vector<Vector3> original;  // reused to avoid allocations
  original.swap(path);
  path.clear();
  for (size_t i = 0; i + 1 < original.size(); i++) {
    Vector3 before = original[i ? i - 1 : 0], beyond = original[std::min(i + 2, original.size() - 1)];
    path.push_back(original[i]);
    // The spline at its middle, with weights 9/16 and -1/16 that add up to 1. At the ends of the
    // path, the missing neighbour is replaced by the end point itself.
    path.push_back((original[i] + original[i + 1]) * 0.5625f - (before + beyond) * 0.0625f);
  }
  if (!original.empty()) path.push_back(original.back());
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
  static std::vector<Vector3> path;  // reused to avoid allocations
  path.clear();
  // Joins the band to the object, which may have moved up to MinDistance since the last recorded
  // point.
  if (Emitting) path.push_back(GetTransform().Position());
  for (auto point = _points.rbegin(); point != _points.rend(); ++point) path.push_back(point->Position);
  Subdivide(path);
  Subdivide(path);
  AddBand(list, Look, path);
}

}  // namespace Engine
