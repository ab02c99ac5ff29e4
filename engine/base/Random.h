#pragma once
#include "engine/base/Math.h"

namespace Engine {

/// Random numbers for everything that no rule depends on: effects, sounds, the positions of enemies. The player's
/// profile has a generator of its own. The same seed gives the same sequence.
class Random {
public:
  static void Seed(uint64_t seed);

  /// A number from least to most, both inclusive.
  static float Range(float least, float most);
  /// An integer from least up to, but not including, end.
  static int Range(int least, int end);
  static Vector2 InsideUnitCircle();
  static Quaternion Rotation();
  /// A random GUID of 36 lower-case characters.
  static std::string Guid();
};

}  // namespace Engine
