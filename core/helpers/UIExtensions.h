#pragma once
#include "engine/ui/controls/ScrollView.h"

namespace Core {

/// The bounds of source in the local space of target. Empty when source is null.
Bounds TransformBoundsTo(const RectTransform* source, const RectTransform& target);

/// Converts a distance along an axis (0 for x, 1 for y) to a fraction of the scroll view's range: 0 when there is
/// nothing to scroll.
float NormalizeScrollDistance(ScrollView& scrollView, int axis, float distance);

/// Scrolls sideways until the middle of an element lies in the middle of the view, or as near to it as the ends allow.
void ScrollToCenter(ScrollView& scrollView, const RectTransform& target);

}  // namespace Core
