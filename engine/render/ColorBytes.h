#pragma once
#include "engine/base/Math.h"

namespace Engine {

/// RGBA with 8 bits per channel: the vertex colour format on the GPU.
using ColorBytes = std::array<uint8_t, 4>;

inline ColorBytes ToBytes(const Vector4& color) {
  Vector4 bytes = glm::clamp(color, 0.0f, 1.0f) * 255.0f + 0.5f;
  return {static_cast<uint8_t>(bytes.x), static_cast<uint8_t>(bytes.y), static_cast<uint8_t>(bytes.z),
          static_cast<uint8_t>(bytes.w)};
}

}  // namespace Engine
