#pragma once
#include "engine/base/Color.h"

namespace Engine {

/// The light that arrives at one place from all around: 27 numbers, nine a colour channel (red, green, blue).
///
/// The nine belong to 1, y, z, x, xy, yz, 3z²−1, xz and x²−y² of the direction in which a surface looks.
struct LightProbe {
  std::array<float, 27> Values{};

  void AddAmbient(const Color& color);
  /// Adds light that comes from this direction, which points towards the light.
  void AddDirectional(Vector3 direction, const Color& color, float intensity);
  /// What a surface with this normal receives, never below 0.
  Vector3 Evaluate(Vector3 normal) const;
  bool IsBlack() const;
  bool operator==(const LightProbe&) const = default;
};

/// The light probes of the loaded scene. They may be read and written while the game runs, and count as soon as the
/// global switch "ENABLE_LIGHTPROBES" is on.
class LightProbes {
public:
  static std::span<const Vector3> Positions();
  static std::span<LightProbe> Probes();
  /// Takes new places; their probes begin black.
  static void Place(std::vector<Vector3> positions);

  /// The blend of the probes around a point, black ones left out.
  static LightProbe At(Vector3 point);
};

}  // namespace Engine
