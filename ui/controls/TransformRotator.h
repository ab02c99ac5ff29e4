#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Optional.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Features::UIControls {

/// Lets the player rotate a model by dragging over its image. The rotation is damped.
class TransformRotator : public Component, public DragHandler {
public:
  /// Starts from the transform's current rotation. Null: there is nothing to rotate.
  void SetUnitToRotate(Transform* unit);

  void OnDrag(const PointerEvent& event) override;

  RECORD(_unitToRotate, _rotationCoefficient, _lockX, _lockY, _damping)

protected:
  void Created() override { SetUnitToRotate(_unitToRotate.Value().Get()); }
  void Update() override;

private:
  Optional<Handle<Transform>> _unitToRotate;
  float _rotationCoefficient = 0.25f;  // degrees per pixel
  bool _lockX = false;                 // no pitch
  bool _lockY = false;                 // no yaw
  float _damping = 17;
  Quaternion _targetRotation{1, 0, 0, 0};
};

}  // namespace Features::UIControls
