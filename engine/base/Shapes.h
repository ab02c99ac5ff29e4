#pragma once
#include "engine/base/Math.h"

namespace Engine {

/// An axis-aligned rectangle, from its lower left corner.
struct Rect {
  Vector2 Position{0};
  Vector2 Size{0};

  Vector2 Min() const { return Position; }
  Vector2 Max() const { return Position + Size; }
  Vector2 Center() const { return Position + Size * 0.5f; }
  bool Contains(Vector2 point) const {
    return point.x >= Min().x && point.y >= Min().y && point.x < Max().x && point.y < Max().y;
  }
  bool Overlaps(const Rect& other) const {
    return other.Max().x > Min().x && other.Min().x < Max().x && other.Max().y > Min().y && other.Min().y < Max().y;
  }
  bool operator==(const Rect&) const = default;
};

/// An axis-aligned bounding box, by its centre and half size.
struct Bounds {
  Vector3 Center{0};
  Vector3 Extents{0};

  static Bounds FromCorners(Vector3 least, Vector3 most) { return {(least + most) * 0.5f, (most - least) * 0.5f}; }
  Vector3 Min() const { return Center - Extents; }
  Vector3 Max() const { return Center + Extents; }
  Vector3 Size() const { return Extents * 2.0f; }

  /// The smallest box that holds both.
  Bounds Joined(const Bounds& other) const {
    return FromCorners(glm::min(Min(), other.Min()), glm::max(Max(), other.Max()));
  }
  /// The axis-aligned box that contains this one after a transformation.
  Bounds Transformed(const Matrix4& matrix) const {
    glm::mat3 turn(matrix);
    return {Vector3(matrix * Vector4(Center, 1)),
            glm::abs(turn[0]) * Extents.x + glm::abs(turn[1]) * Extents.y + glm::abs(turn[2]) * Extents.z};
  }
  bool operator==(const Bounds&) const = default;
};

}  // namespace Engine
