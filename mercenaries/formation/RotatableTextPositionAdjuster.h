#pragma once
#include "engine/base/Curve.h"
#include "engine/scene/Component.h"

namespace Features::Mercenaries {

/// Keeps a label on a turning UI element readable by moving its horizontal pivot with the turn. No scene or template
/// uses it.
class RotatableTextPositionAdjuster : public Component {
public:
  RECORD(_initialPosition, _pivotCurve)

protected:
  void LateUpdate() override;

private:
  Vector3 _initialPosition{0};  // local; the pivot is held there
  /// The pivot's x. The argument is 0 when the label's right axis points along its parent's up axis, and 1 when it
  /// points the opposite way.
  Curve _pivotCurve = Curve::Line(0, 1);
};

}  // namespace Features::Mercenaries
