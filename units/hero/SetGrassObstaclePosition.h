#pragma once
#include "engine/base/Record.h"
#include "engine/scene/SceneObject.h"

namespace Rendering {

/// Passes its object's position to all shaders, so that things make way for the hero. There is one in a scene.
class SetGrassObstaclePosition : public Component {
public:
  RECORD()

protected:
  void Enabled() override { LateUpdate(); }
  void Disabled() override;
  void LateUpdate() override;
};

}  // namespace Rendering
