#pragma once
#include "engine/assets/TextureData.h"
#include "engine/base/Shapes.h"

namespace Rendering::MiniMapRendering {

/// Renders a level from straight above, as wide as the bounds and without plants. `position` is the point on the ground
/// at the centre of the image.
/// No scene of the game uses it.
TextureData RenderMinimap(Vector3 position, const Bounds& bounds);

}  // namespace Rendering::MiniMapRendering
