#pragma once
// Vectors and rotations under the game's own names, and the few functions that glm lacks or decides otherwise.
//
// x points right, y up, z forward (left-handed). Angles are degrees. Euler angles (x, y, z) turn z first, then x,
// then y: positive pitch (x) looks down, positive yaw (y) turns z towards x.

namespace Engine {

using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Vector2Int = glm::ivec2;
using Quaternion = glm::quat;
using Matrix4 = glm::mat4;

inline constexpr Vector3 Up{0, 1, 0};
inline constexpr Vector3 Forward{0, 0, 1};
inline constexpr Vector3 Right{1, 0, 0};
inline constexpr Quaternion NoRotation{1, 0, 0, 0};  // w first
inline constexpr float DegreesPerRadian = 57.29578f;

inline float Clamp01(float value) { return std::clamp(value, 0.0f, 1.0f); }
inline float Lerp(float from, float to, float share) { return from + (to - from) * Clamp01(share); }
inline Vector2 Lerp(Vector2 from, Vector2 to, float share) { return from + (to - from) * Clamp01(share); }
inline Vector3 Lerp(Vector3 from, Vector3 to, float share) { return from + (to - from) * Clamp01(share); }

/// Moves value towards target by rate times the frame's seconds, never beyond it: the easing of nearly every view.
template <class T>
T Damp(T value, T target, float rate, float seconds) {
  return value + (target - value) * Clamp01(rate * seconds);
}

/// Moves value towards target by at most step.
float MoveTowards(float value, float target, float step);

/// Whether a float is practically zero. Also works where the processor flushes denormals to zero.
inline bool IsNothing(float value) { return value == 0 || std::abs(value) < 1e-30f; }

/// Whether a vector is too short to have a direction.
inline bool IsZero(Vector3 value) { return glm::dot(value, value) < 1e-10f; }
inline bool IsZero(Vector2 value) { return glm::dot(value, value) < 1e-10f; }

/// The vector with length 1, or zero when it is too short to have a direction.
Vector3 Normalize(Vector3 value);
Vector2 Normalize(Vector2 value);

/// The angle between two directions, 0 when either has no length.
float Angle(Vector3 a, Vector3 b);

/// The part of a vector that lies on the ground plane.
inline Vector3 OnGround(Vector3 value) { return {value.x, 0, value.z}; }

/// The nearest integer, ties to the even neighbour, clamped to what an int holds.
int Round(double value);

/// Rounds to a number of decimals, ties to the even neighbour.
double Round(double value, int digits);

Quaternion FromEuler(Vector3 degrees);
Quaternion FromAxis(Vector3 axis, float degrees);

/// The Euler angles of a rotation, each in [0, 360).
Vector3 ToEuler(Quaternion rotation);

/// The rotation whose forward points along forward. A zero forward gives no rotation; a forward parallel to up gives
/// the shortest turn from +z.
Quaternion LookRotation(Vector3 forward, Vector3 up = Up);

/// The rotation that turns one direction into another along the shortest arc.
Quaternion FromTo(Vector3 from, Vector3 to);

/// Blends two rotations along the shorter arc.
Quaternion Blend(Quaternion from, Quaternion to, float share);

Matrix4 Compose(Vector3 position, Quaternion rotation, Vector3 scale);

}  // namespace Engine
