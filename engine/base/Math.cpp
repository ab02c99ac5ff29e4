/*
 * Implements the rotations and rounding with their edge cases decided: directions too short to
 * normalize become zero, and cosines are clamped before they reach acos or asin.
 */
#include "engine/base/Math.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Engine {

float MoveTowards(float value, float target, float step) {
  // Within one step the target itself is returned, so the value settles instead of swinging around
  // it: 5 towards 2 by 1 gives 4, by 4 gives 2.
  return std::abs(target - value) <= step ? target : value + std::copysign(step, target - value);
}

Vector3 Normalize(Vector3 value) {
  float length = glm::length(value);
  return length > 1e-5f ? value / length : Vector3(0);
}

Vector2 Normalize(Vector2 value) {
  float length = glm::length(value);
  return length > 1e-5f ? value / length : Vector2(0);
}

float Angle(Vector3 a, Vector3 b) {
  float lengths = std::sqrt(glm::dot(a, a) * glm::dot(b, b));
  if (lengths < 1e-15f) return 0;
  return std::acos(std::clamp(glm::dot(a, b) / lengths, -1.0f, 1.0f)) * DegreesPerRadian;
}

int Round(double value) {
  // NaN would pass through the clamp, and casting it to int is undefined.
  if (std::isnan(value)) return 0;
  constexpr double Least = std::numeric_limits<int>::min(), Most = std::numeric_limits<int>::max();
  return static_cast<int>(std::nearbyint(std::clamp(value, Least, Most)));
}

double Round(double value, int digits) {
  double scale = std::pow(10.0, digits);
  double scaled = value * scale;
  // When scaling overflows, the value is returned unchanged. With two digits, 0.125 becomes 12.5,
  // then 12, then 0.12.
  return std::isfinite(scaled) ? std::nearbyint(scaled) / scale : value;
}

Quaternion FromAxis(Vector3 axis, float degrees) {
  Vector3 direction = Normalize(axis);
  return IsZero(direction) ? NoRotation : glm::angleAxis(glm::radians(degrees), direction);
}

Quaternion FromEuler(Vector3 degrees) {
  // The rightmost factor acts first: z, then x, then y.
  return FromAxis(Up, degrees.y) * FromAxis(Right, degrees.x) * FromAxis(Forward, degrees.z);
}

Vector3 ToEuler(Quaternion rotation) {
  glm::mat3 m = glm::mat3_cast(glm::normalize(rotation));
  Vector3 forward = m[2];
  // The third column is where Forward ends up; its y is minus the sine of the pitch.
  float pitch = std::asin(std::clamp(-forward.y, -1.0f, 1.0f));
  float yaw, roll = 0;
  if (std::abs(forward.y) < 0.999999f) {
    yaw = std::atan2(forward.x, forward.z);
    roll = std::atan2(m[0].y, m[1].y);
  } else {
    yaw = std::atan2(-m[0].z, m[0].x);  // gimbal lock: yaw and roll are the same rotation
  }
  Vector3 degrees = Vector3(pitch, yaw, roll) * DegreesPerRadian;
  for (int i = 0; i < 3; i++) {
    if (degrees[i] < 0) degrees[i] += 360;
    // A tiny negative angle plus 360 rounds to exactly 360 in a float, which is outside the range.
    if (degrees[i] >= 360) degrees[i] = 0;
  }
  return degrees;
}

Quaternion LookRotation(Vector3 forward, Vector3 up) {
  Vector3 z = Normalize(forward);
  if (IsZero(z)) return {1, 0, 0, 0};
  Vector3 x = Normalize(glm::cross(up, z));
  if (IsZero(x)) return FromTo(Forward, z);
  return glm::normalize(glm::quat_cast(glm::mat3(x, glm::cross(z, x), z)));
}

Quaternion FromTo(Vector3 from, Vector3 to) {
  Vector3 a = Normalize(from), b = Normalize(to);
  float cosine = glm::dot(a, b);
  if (cosine < -0.999999f) {  // opposite: half a turn around any perpendicular axis
    Vector3 axis = glm::cross(Up, a);
    return FromAxis(IsZero(axis) ? Right : axis, 180);
  }
  Vector3 axis = glm::cross(a, b);
  // This is the half-angle quaternion before normalizing, found without trigonometry: at 90
  // degrees w and the axis length are both 1, hence 45 degrees.
  return glm::normalize(Quaternion(1 + cosine, axis.x, axis.y, axis.z));
}

Quaternion Blend(Quaternion from, Quaternion to, float share) {
  // A quaternion and its negative are the same rotation; the flip picks the nearer one.
  if (glm::dot(from, to) < 0) to = -to;
  return glm::normalize(from + (to - from) * Clamp01(share));
}

Matrix4 Compose(Vector3 position, Quaternion rotation, Vector3 scale) {
  glm::mat3 turned = glm::mat3_cast(rotation);
  return {Vector4(turned[0] * scale.x, 0), Vector4(turned[1] * scale.y, 0), Vector4(turned[2] * scale.z, 0),
          Vector4(position, 1)};
}

}  // namespace Engine
