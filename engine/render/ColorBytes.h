#pragma once
#include "engine/base/Math.h"

namespace Engine {

/// Red, green, blue and alpha, each from 0 to 255: how the device reads the colour of a corner.
using ColorBytes = std::array<uint8_t, 4>;

inline ColorBytes ToBytes(const Vector4& color) {
  Vector4 bytes = glm::clamp(color, 0.0f, 1.0f) * 255.0f + 0.5f;
  return {static_cast<uint8_t>(bytes.x), static_cast<uint8_t>(bytes.y), static_cast<uint8_t>(bytes.z),
          static_cast<uint8_t>(bytes.w)};
}

}  // namespace Engine
