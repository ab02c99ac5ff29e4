#pragma once
#include "engine/base/Math.h"

namespace Engine {
class Camera;
class RectTransform;
}  // namespace Engine

namespace Core {

/// A world position projected onto a canvas.
struct CanvasPoint {
  Vector2 Position{0};     // from the middle of the canvas, in its units
  bool IsInFront = false;  // what lies behind the camera has no place on the canvas
};

/// Small calculations that many features share.
class AMath {
public:
  /// Whether a target is within maxLookAngle degrees of the character's forward direction, seen from above. A target
  /// straight above or below the character is.
  static bool IsFacing(Vector3 characterForward, Vector3 characterPosition, Vector3 targetPosition, float maxLookAngle);

  static CanvasPoint WorldToCanvas(const RectTransform& canvas, const Camera& camera, Vector3 worldPosition);

  /// Whether a number is written out in full, which those below a thousand are.
  static bool IsShort(int32_t number);
  static bool IsShort(int64_t number);

  /// A number as prices and counts show it: 999, 1.5K, 2.0M.
  static std::string FormatToShort(int32_t number);
  static std::string FormatToShort(int64_t number);
};

}  // namespace Core
