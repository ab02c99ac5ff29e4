#pragma once
#include "engine/base/Math.h"

namespace Engine {

/// Chance for everything that no rule depends on: effects, sounds, the places of enemies. The player's profile has a
/// generator of its own. Seeded alike, a run repeats.
class Random {
public:
  static void Seed(uint64_t seed);

  /// A number between both ends, which may come up themselves.
  static float Range(float least, float most);
  /// A whole number from least up to, but not including, end.
  static int Range(int least, int end);
  static Vector2 InsideUnitCircle();
  static Quaternion Rotation();
  /// 36 lower-case characters that name something nobody else names.
  static std::string Guid();
};

}  // namespace Engine
