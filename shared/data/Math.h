#pragma once
#include "engine/base/Record.h"

namespace Network::Shared::Configs::Math {

// Vectors and colours for records. Beware of operator== on the float types: it tests the signed difference, so (0, 0)
// == (5, 5) is true and (5, 5) == (0, 0) is false. Stored profiles depend on this, and client and server both use it.
// To test for nearness, compute the distance.

/// By how much a component may be larger and still count as equal.
inline constexpr float Precision = 0.001f;

struct Vector2Network {
  float x = 0;
  float y = 0;
  RECORD(x, y)

  int32_t GetHashCode() const;
  friend bool operator==(const Vector2Network& a, const Vector2Network& b) {
    return a.x - b.x <= Precision && a.y - b.y <= Precision;
  }
  friend Vector2Network operator+(const Vector2Network& a, const Vector2Network& b) { return {a.x + b.x, a.y + b.y}; }
  friend Vector2Network operator-(const Vector2Network& a, const Vector2Network& b) { return {a.x - b.x, a.y - b.y}; }
};

/// Compared exactly; sums wrap around.
struct Vector2IntNetwork {
  int32_t x = 0;
  int32_t y = 0;
  RECORD(x, y)

  int32_t GetHashCode() const { return x ^ y; }
  friend bool operator==(const Vector2IntNetwork&, const Vector2IntNetwork&) = default;
  friend Vector2IntNetwork operator+(const Vector2IntNetwork& a, const Vector2IntNetwork& b) {
    return {int32_t(uint32_t(a.x) + uint32_t(b.x)), int32_t(uint32_t(a.y) + uint32_t(b.y))};
  }
  friend Vector2IntNetwork operator-(const Vector2IntNetwork& a, const Vector2IntNetwork& b) {
    return {int32_t(uint32_t(a.x) - uint32_t(b.x)), int32_t(uint32_t(a.y) - uint32_t(b.y))};
  }
};

struct Vector3Network {
  float x = 0;
  float y = 0;
  float z = 0;
  RECORD(x, y, z)

  static const Vector3Network Zero;

  int32_t GetHashCode() const;
  friend bool operator==(const Vector3Network& a, const Vector3Network& b) {
    return a.x - b.x <= Precision && a.y - b.y <= Precision && a.z - b.z <= Precision;
  }
  friend Vector3Network operator+(const Vector3Network& a, const Vector3Network& b) {
    return {a.x + b.x, a.y + b.y, a.z + b.z};
  }
  friend Vector3Network operator-(const Vector3Network& a, const Vector3Network& b) {
    return {a.x - b.x, a.y - b.y, a.z - b.z};
  }
};

inline constexpr Vector3Network Vector3Network::Zero{};

struct Vector4Network {
  float x = 0;
  float y = 0;
  float z = 0;
  float w = 0;
  RECORD(x, y, z, w)

  int32_t GetHashCode() const;
  friend bool operator==(const Vector4Network& a, const Vector4Network& b) {
    return a.x - b.x <= Precision && a.y - b.y <= Precision && a.z - b.z <= Precision && a.w - b.w <= Precision;
  }
  friend Vector4Network operator+(const Vector4Network& a, const Vector4Network& b) {
    return {a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w};
  }
  friend Vector4Network operator-(const Vector4Network& a, const Vector4Network& b) {
    return {a.x - b.x, a.y - b.y, a.z - b.z, a.w - b.w};
  }
};

struct ColorNetwork {
  float r = 0;
  float g = 0;
  float b = 0;
  float a = 0;
  RECORD(r, g, b, a)

  int32_t GetHashCode() const;
  friend bool operator==(const ColorNetwork& c, const ColorNetwork& d) {
    return c.r - d.r <= Precision && c.g - d.g <= Precision && c.b - d.b <= Precision && c.a - d.a <= Precision;
  }
  friend ColorNetwork operator+(const ColorNetwork& c, const ColorNetwork& d) {
    return {c.r + d.r, c.g + d.g, c.b + d.b, c.a + d.a};
  }
  friend ColorNetwork operator-(const ColorNetwork& c, const ColorNetwork& d) {
    return {c.r - d.r, c.g - d.g, c.b - d.b, c.a - d.a};
  }
};

}  // namespace Network::Shared::Configs::Math
