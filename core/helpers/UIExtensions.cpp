/*
 * Measures elements in the local space of a scroll view's window and turns the distances into
 * scroll positions.
 */
#include "core/helpers/UIExtensions.h"

namespace Core {

Bounds TransformBoundsTo(const RectTransform* source, const RectTransform& target) {
  if (!source) return {};
  Rect box = source->BoxSeenBy(target);
  return Bounds::FromCorners(Vector3(box.Min(), 0), Vector3(box.Max(), 0));
}

float NormalizeScrollDistance(ScrollView& scrollView, int axis, float distance) {
  RectTransform& view = scrollView.Window();
  // Content 1000 wide in a window of 400 hides 600, so a distance of 150 becomes 0.25. Without
  // content the result is negative, which counts as nothing to scroll.
  float hidden = TransformBoundsTo(scrollView.Content.Value().Get(), view).Size()[axis] - view.Size()[axis];
  return hidden > 0 ? distance / hidden : 0;
}

void ScrollToCenter(ScrollView& scrollView, const RectTransform& target) {
  RectTransform& view = scrollView.Window();
  float distance = view.Area().Center().x - TransformBoundsTo(&target, view).Center.x;
  Vector2 position = scrollView.NormalizedPosition();
  // An element right of the middle gives a negative distance, so subtracting it raises the
  // position.
  position.x = Clamp01(position.x - NormalizeScrollDistance(scrollView, 0, distance));
  scrollView.SetNormalizedPosition(position);
}

}  // namespace Core
