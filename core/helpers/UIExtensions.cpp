#include "core/helpers/UIExtensions.h"

namespace Core {

Bounds TransformBoundsTo(const RectTransform* source, const RectTransform& target) {
  if (!source) return {};
  std::array<Vector3, 4> corners = source->WorldCorners();
  for (Vector3& corner : corners) corner = target.GetTransform().PointToLocal(corner);
  Vector3 min = corners[0], max = corners[0];
  for (Vector3 corner : corners) {
    min = glm::min(min, corner);
    max = glm::max(max, corner);
  }
  return Bounds::FromCorners(min, max);
}

float NormalizeScrollDistance(ScrollView& scrollView, int axis, float distance) {
  RectTransform& view = scrollView.Window();
  float hidden = TransformBoundsTo(scrollView.Content.Value().Get(), view).Size()[axis] - view.Size()[axis];
  return hidden > 0 ? distance / hidden : 0;
}

void ScrollToCenter(ScrollView& scrollView, const RectTransform& target) {
  RectTransform& view = scrollView.Window();
  float distance = view.Area().Center().x - TransformBoundsTo(&target, view).Center.x;
  Vector2 position = scrollView.NormalizedPosition();
  position.x = Clamp01(position.x - NormalizeScrollDistance(scrollView, 0, distance));
  scrollView.SetNormalizedPosition(position);
}

}  // namespace Core
