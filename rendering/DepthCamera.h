#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Rendering {

/// Enables the depth texture of the camera on its object. No scene or template of the game uses it.
class DepthCamera : public Component {
public:
  RECORD()

protected:
  void Created() override;
};

}  // namespace Rendering
