/*
 * Each frame, derives the label's pivot from its angle to its parent and restores its local
 * position.
 */
#include "mercenaries/formation/RotatableTextPositionAdjuster.h"

#include "engine/scene/PartField.h"
#include "engine/ui/RectTransform.h"

namespace Features::Mercenaries {

DESCRIBE(RotatableTextPositionAdjuster)

void RotatableTextPositionAdjuster::LateUpdate() {
  Transform& transform = GetTransform();
  if (!transform.Parent()) return;
  // Perpendicular axes have a dot product of 0, which gives 0.5.
  float turn = (1 - glm::dot(transform.Right(), transform.Parent()->Up())) * 0.5f;
  RectTransform& rect = RectTransform::Of(GetObject());
  rect.SetPivot({_pivotCurve.Evaluate(turn), rect.Pivot().y});
  transform.SetLocalPosition(_initialPosition);
}

}  // namespace Features::Mercenaries
