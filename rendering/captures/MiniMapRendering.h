#pragma once
#include "engine/assets/TextureData.h"
#include "engine/base/Shapes.h"

namespace Rendering::MiniMapRendering {

/// A picture of a level from straight above, as wide as the box and without plants. The place is where the ground lies
/// in the middle of it.
/// No scene of the game uses it.
TextureData RenderMinimap(Vector3 position, const Bounds& bounds);

}  // namespace Rendering::MiniMapRendering
