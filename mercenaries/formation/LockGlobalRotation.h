#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Features::Mercenaries {

/// Holds a UI element at a fixed world rotation, however its parents turn. No scene or template uses it.
class LockGlobalRotation : public Component {
public:
  Vector3 Rotation{0};  // Euler angles, in degrees

  RECORD(Rotation)

protected:
  void LateUpdate() override;
};

}  // namespace Features::Mercenaries
