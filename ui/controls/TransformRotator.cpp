/*
 * Turns drags into a target rotation, which the model approaches a little each frame.
 */
#include "ui/controls/TransformRotator.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::UIControls {

DESCRIBE(TransformRotator)

void TransformRotator::SetUnitToRotate(Transform* unit) {
  _unitToRotate = Handle<Transform>(unit);
  // Otherwise a new unit would start turning towards the previous one's target.
  if (unit) _targetRotation = unit->Rotation();
}

void TransformRotator::OnDrag(const PointerEvent& event) {
  // At the default coefficient, 40 pixels along x give a yaw of -10 degrees.
  float pitch = _lockX ? 0 : event.Delta.y * _rotationCoefficient;
  float yaw = _lockY ? 0 : -event.Delta.x * _rotationCoefficient;
  _targetRotation = FromEuler({pitch, yaw, 0}) * _targetRotation;
}

void TransformRotator::Update() {
  if (Transform* unit = _unitToRotate.Value().Get())
    unit->SetRotation(Blend(unit->Rotation(), _targetRotation, Clamp01(_damping * Clock::Delta())));
}

}  // namespace Features::UIControls
