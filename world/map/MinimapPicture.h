#pragma once
#include "engine/base/Shapes.h"
#include "engine/render/Texture.h"

namespace Features::Minimap {

/// Renders the navigation mesh of the open scenes from above as a minimap texture: a pale fill with a darker outline.
/// Ground more than a metre above or below height 0 is ignored.
Texture RenderMinimap(Bounds box, int resolution);

}  // namespace Features::Minimap
