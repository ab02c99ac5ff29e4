#pragma once
#include "engine/base/Shapes.h"

namespace Engine {

/// The screen, or the window that represents it.
class Screen {
public:
  static Vector2Int Size();
  static float DotsPerInch();
  /// The part that no notch or rounded corner covers, in pixels.
  static Rect SafeArea();

  /// For the window. Without a safe area the whole screen is safe.
  static void Set(Vector2Int size, float dotsPerInch, std::optional<Rect> safeArea = {});
};

}  // namespace Engine
