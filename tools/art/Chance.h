#pragma once
#include "engine/base/Math.h"

namespace Art {

/// Hash noise from 0 to 1: always the same for the same coordinates, so that generated files are reproducible.
inline float Chance(int x, int y) {
  uint32_t bits = static_cast<uint32_t>(x) * 374761393u + static_cast<uint32_t>(y) * 668265263u;
  bits = (bits ^ (bits >> 13)) * 1274126177u;
  return static_cast<float>((bits ^ (bits >> 16)) & 0xffff) / 65535.0f;
}

/// Smooth value noise from 0 to 1, with about one peak per unit. With a period it tiles after that many units.
inline float Waves(float x, float y, int period = 0) {
  float left = std::floor(x), low = std::floor(y);
  int column = static_cast<int>(left), row = static_cast<int>(low);
  auto wrap = [period](int at) { return period ? (at % period + period) % period : at; };
  auto hill = [&](int right, int up) { return Chance(wrap(column + right), wrap(row + up)); };
  float u = glm::smoothstep(0.0f, 1.0f, x - left), v = glm::smoothstep(0.0f, 1.0f, y - low);
  return glm::mix(glm::mix(hill(0, 0), hill(1, 0), u), glm::mix(hill(0, 1), hill(1, 1), u), v);
}

}  // namespace Art
