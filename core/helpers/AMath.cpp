#include "core/helpers/AMath.h"

#include "engine/render/Camera.h"
#include "engine/ui/RectTransform.h"

namespace Core {
namespace {

/// One decimal and a comma between each three digits, whatever the language of the system.
std::string WithOneDecimal(double value) {
  std::string text = fmt::format("{:.1f}", value);
  int first = text[0] == '-' ? 1 : 0;
  for (int comma = int(text.size()) - 5; comma > first; comma -= 3) text.insert(comma, ",");
  return text;
}

std::string Shortened(float number, float unit, const char* name) {
  return WithOneDecimal(Round(double(number / unit), 1)) + name;
}

}  // namespace

bool AMath::IsFacing(Vector3 characterForward, Vector3 characterPosition, Vector3 targetPosition, float maxLookAngle) {
  return maxLookAngle >= Angle(OnGround(characterForward), OnGround(targetPosition - characterPosition));
}

CanvasPoint AMath::WorldToCanvas(const RectTransform& canvas, const Camera& camera, Vector3 worldPosition) {
  ViewportPoint point = camera.WorldToViewport(worldPosition);
  return {canvas.Size() * (point.Position - Vector2(0.5f)), point.IsInFront()};
}

bool AMath::IsShort(int32_t number) { return number > -1000 && number < 1000; }
bool AMath::IsShort(int64_t number) { return std::abs(float(number)) < 1000; }

std::string AMath::FormatToShort(int32_t number) { return FormatToShort(int64_t(number)); }

std::string AMath::FormatToShort(int64_t number) {
  if (IsShort(number)) return std::to_string(number);
  float rounded = float(number);
  return std::abs(rounded) < 1'000'000 ? Shortened(rounded, 1000, "K") : Shortened(rounded, 1'000'000, "M");
}

}  // namespace Core
