#pragma once
#include "engine/base/Math.h"

namespace Engine {

/// The one place that the player points at: the mouse, or the finger that came down first, but no key that stands for a
/// finger. For those who need no more than that; fingers and what lies under them are told to the elements of the user
/// interface.
class Pointer {
public:
  /// Where it is, or where it last was.
  static Vector2 Position();
  static bool WentDown();
  static bool IsDown();
  /// Not when the system took the finger away: then it is just not down any more.
  static bool WentUp();

  /// Follows the fingers, once a frame.
  static void Advance();
};

}  // namespace Engine
