#pragma once
#include "engine/base/Record.h"
#include "engine/scene/SceneObject.h"

namespace Rendering {

/// Tells all shaders where its object is: the hero, before whom things make way. There is one in a scene.
class SetGrassObstaclePosition : public Component {
public:
  RECORD()

protected:
  void Enabled() override { LateUpdate(); }
  void Disabled() override;
  void LateUpdate() override;
};

}  // namespace Rendering
