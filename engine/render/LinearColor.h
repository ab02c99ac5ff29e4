#pragma once
#include "engine/base/Color.h"

namespace Engine {

/// A colour as light is reckoned with. Content writes colours as the eye sees them, where half as bright is not half
/// the light. The shaders use the same curve.
inline Vector3 ToLinear(const Color& color) {
  Vector3 c(color.R, color.G, color.B);
  return c * (c * (c * 0.305306011f + 0.682171111f) + 0.012522878f);
}

}  // namespace Engine
