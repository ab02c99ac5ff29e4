#pragma once
#include "engine/ui/controls/ScrollView.h"

namespace Core {

/// The box that holds an element, as another one sees it. Without an element it is empty.
Bounds TransformBoundsTo(const RectTransform* source, const RectTransform& target);

/// A way along an axis (0 for x, 1 for y) as a share of all that a scroll view can scroll: 0 when there is nothing to
/// scroll.
float NormalizeScrollDistance(ScrollView& scrollView, int axis, float distance);

/// Scrolls sideways until the middle of an element lies in the middle of the view, or as near to it as the ends allow.
void ScrollToCenter(ScrollView& scrollView, const RectTransform& target);

}  // namespace Core
