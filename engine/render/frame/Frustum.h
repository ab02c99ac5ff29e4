#pragma once
#include "engine/base/Shapes.h"

namespace Engine {

/// A view frustum, for culling.
class Frustum {
public:
  explicit Frustum(const Matrix4& viewProjection) {
    Matrix4 rows = glm::transpose(viewProjection);
    _planes = {rows[3] + rows[0], rows[3] - rows[0], rows[3] + rows[1],
               rows[3] - rows[1], rows[3] + rows[2], rows[3] - rows[2]};
  }

  /// Conservative: false only if the box is entirely outside, even when moved along `sweep`.
  bool MayIntersect(const Bounds& box, Vector3 sweep = Vector3(0)) const {
    for (const Vector4& plane : _planes) {
      Vector3 normal(plane);
      float reach = glm::dot(glm::abs(normal), box.Extents) + std::max(glm::dot(normal, sweep), 0.0f);
      if (glm::dot(normal, box.Center) + reach + plane.w < 0) return false;
    }
    return true;
  }

  /// How far a box extends along each plane's normal, measured from the origin.
  std::array<float, 6> ReachOf(const Bounds& box) const {
    std::array<float, 6> reach;
    for (size_t i = 0; i < reach.size(); i++) {
      Vector3 normal(_planes[i]);
      reach[i] = glm::dot(normal, box.Center) + glm::dot(glm::abs(normal), box.Extents);
    }
    return reach;
  }
  /// A faster test for many boxes that differ only in position and scale. `reach` comes from `ReachOf`.
  bool MayIntersect(const std::array<float, 6>& reach, Vector3 position, float scale) const {
    for (size_t i = 0; i < reach.size(); i++)
      if (glm::dot(Vector3(_planes[i]), position) + reach[i] * scale + _planes[i].w < 0) return false;
    return true;
  }

private:
  std::array<Vector4, 6> _planes;  // normals point inwards
};

}  // namespace Engine
