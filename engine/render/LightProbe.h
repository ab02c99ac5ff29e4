#pragma once
#include "engine/base/Color.h"

namespace Engine {

/// The ambient light at one position as spherical harmonics: nine linear coefficients for each of red, green and blue.
/// The basis is 1, y, z, x, xy, yz, 3z²−1, xz and x²−y² of the surface normal.
struct LightProbe {
  std::array<float, 27> Values{};

  void AddAmbient(const Color& color);
  /// `direction` is a unit vector towards the light, or zero for light without a direction.
  void AddDirectional(Vector3 direction, const Color& color, float intensity);
  /// Adds another probe, scaled by a weight.
  void Add(const LightProbe& other, float weight);

  /// The light on a surface with this normal, never negative.
  Vector3 Evaluate(Vector3 normal) const;
  bool IsBlack() const;
  void Clear() { Values.fill(0); }
};

}  // namespace Engine
