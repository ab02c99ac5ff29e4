#pragma once
#include "engine/base/Color.h"

namespace Engine {

/// Converts an sRGB colour, as used in content, to linear space for lighting. The shaders use the same approximation.
inline Vector3 ToLinear(const Color& color) {
  Vector3 c(color.R, color.G, color.B);
  return c * (c * (c * 0.305306011f + 0.682171111f) + 0.012522878f);
}

}  // namespace Engine
