#pragma once
#include "engine/base/Color.h"

namespace Engine {

/// The light that arrives at one place from all around: 27 linear numbers, nine a channel (red, green, blue). The nine
/// belong to 1, y, z, x, xy, yz, 3z²−1, xz and x²−y² of the direction in which a surface looks.
struct LightProbe {
  std::array<float, 27> Values{};

  void AddAmbient(const Color& color);
  /// Adds light from a direction, which points towards the light and has length 1, or 0 for none.
  void AddDirectional(Vector3 direction, const Color& color, float intensity);
  /// Adds a share of another probe.
  void Add(const LightProbe& other, float weight);

  /// What a surface that looks this way receives, never below 0.
  Vector3 Evaluate(Vector3 normal) const;
  bool IsBlack() const;
  void Clear() { Values.fill(0); }
};

}  // namespace Engine
