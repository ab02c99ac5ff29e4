#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Optional.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Features::UIControls {

/// Lets the player turn a figure by dragging over its picture. The figure follows softly.
class TransformRotator : public Component, public DragHandler {
public:
  /// It begins as it stands. None: there is nothing to turn.
  void SetUnitToRotate(Transform* unit);

  void OnDrag(const PointerEvent& event) override;

  RECORD(_unitToRotate, _rotationCoefficient, _lockX, _lockY, _damping)

protected:
  void Created() override { SetUnitToRotate(_unitToRotate.Value().Get()); }
  void Update() override;

private:
  Optional<Handle<Transform>> _unitToRotate;
  float _rotationCoefficient = 0.25f;  // degrees for each pixel
  bool _lockX = false;                 // it does not nod
  bool _lockY = false;                 // it does not turn round
  float _damping = 17;
  Quaternion _targetRotation{1, 0, 0, 0};
};

}  // namespace Features::UIControls
