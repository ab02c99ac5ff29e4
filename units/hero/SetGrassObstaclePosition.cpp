#include "units/hero/SetGrassObstaclePosition.h"

#include "engine/base/Describe.h"
#include "engine/render/Graphics.h"

namespace Rendering {

DESCRIBE(SetGrassObstaclePosition)

namespace {

PropertyId PlayerPosition() {
  static const PropertyId id("_PlayerPosition");
  return id;
}

}  // namespace

void SetGrassObstaclePosition::LateUpdate() {
  Graphics::Globals().SetVector(PlayerPosition(), {GetTransform().Position(), 0});
}

void SetGrassObstaclePosition::Disabled() { Graphics::Globals().Remove(PlayerPosition()); }

}  // namespace Rendering
