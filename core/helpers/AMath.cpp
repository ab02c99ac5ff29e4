/*
 * Answers small questions of geometry and number display that features share.
 */
#include "core/helpers/AMath.h"

#include "engine/base/Format.h"
#include "engine/render/Camera.h"
#include "engine/ui/RectTransform.h"

namespace Core {

bool AMath::IsFacing(Vector3 characterForward, Vector3 characterPosition, Vector3 targetPosition, float maxLookAngle) {
  // Both directions are flattened first, so a difference in height does not count towards the
  // angle.
  return maxLookAngle >= Angle(OnGround(characterForward), OnGround(targetPosition - characterPosition));
}

CanvasPoint AMath::WorldToCanvas(const RectTransform& canvas, const Camera& camera, Vector3 worldPosition) {
  ViewportPoint point = camera.WorldToViewport(worldPosition);
  // Viewport coordinates run from 0 to 1, so subtracting 0.5 moves the origin to the middle: 0.75
  // on a canvas 800 wide gives x = 200.
  return {canvas.Size() * (point.Position - Vector2(0.5f)), point.IsInFront()};
}

bool AMath::IsShort(int32_t number) { return number > -1000 && number < 1000; }
// Converted before abs, because the smallest int64_t has no positive counterpart.
bool AMath::IsShort(int64_t number) { return std::abs(float(number)) < 1000; }

std::string AMath::FormatToShort(int32_t number) { return FormatToShort(int64_t(number)); }

std::string AMath::FormatToShort(int64_t number) {
  if (IsShort(number)) return std::to_string(number);
  float rounded = float(number);
  // The sign is kept: -1500 becomes -1.5K.
  return std::abs(rounded) < 1'000'000 ? Format("{0:N1}K", rounded / 1000) : Format("{0:N1}M", rounded / 1'000'000);
}

}  // namespace Core
