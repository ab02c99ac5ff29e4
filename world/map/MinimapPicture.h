#pragma once
#include "engine/base/Shapes.h"
#include "engine/render/Texture.h"

namespace Features::Minimap {

/// Draws the walkable ground of the open scenes as maps show it, seen from above: pale within a darker line. Ground
/// more than a metre above or below height 0 does not count.
Texture RenderMinimap(Bounds box, int resolution);

}  // namespace Features::Minimap
