#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Rendering {

/// Lets shaders read the depth of what the camera on its object draws.
/// No scene or template of the game uses it.
class DepthCamera : public Component {
public:
  RECORD()

protected:
  void Created() override;
};

}  // namespace Rendering
