#include "engine/render/particles/TrailRenderer.h"

#include "engine/render/MaterialField.h"
#include "engine/tasks/Clock.h"

namespace Engine {

DESCRIBE(TrailRenderer)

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
  Bounds box{GetTransform().Position(), Vector3(Look.Width)};
  for (const Point& point : _points) box = box.Joined({point.Position, Vector3(Look.Width)});
  return box;
}

void TrailRenderer::Collect(DrawList& list) const {
  static std::vector<Vector3> way;  // kept, so that no frame allocates
  way.clear();
  if (Emitting) way.push_back(GetTransform().Position());
  for (auto point = _points.rbegin(); point != _points.rend(); ++point) way.push_back(point->Position);
  AddBand(list, Look, way);
}

}  // namespace Engine
