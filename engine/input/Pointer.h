#pragma once
#include "engine/base/Math.h"

namespace Engine {

/// The primary pointer: the mouse, or the finger that came down first, but never a finger simulated by a key. For code
/// that needs no more than that; elements of the user interface get events for each finger on them.
class Pointer {
public:
  /// Where it is, or where it last was.
  static Vector2 Position();
  static bool WentDown();
  static bool IsDown();

  /// Follows the fingers, once a frame.
  static void Advance();
};

}  // namespace Engine
