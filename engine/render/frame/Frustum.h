#pragma once
#include "engine/base/Shapes.h"

namespace Engine {

/// The part of space that a view shows, to leave out what lies beside it.
class Frustum {
public:
  explicit Frustum(const Matrix4& viewProjection) {
    Matrix4 rows = glm::transpose(viewProjection);
    _planes = {rows[3] + rows[0], rows[3] - rows[0], rows[3] + rows[1],
               rows[3] - rows[1], rows[3] + rows[2], rows[3] - rows[2]};
  }

  /// False only when nothing of the box can be seen, also not while it moves so far.
  bool MayIntersect(const Bounds& box, Vector3 sweep = Vector3(0)) const {
    for (const Vector4& plane : _planes) {
      Vector3 normal(plane);
      float reach = glm::dot(glm::abs(normal), box.Extents) + std::max(glm::dot(normal, sweep), 0.0f);
      if (glm::dot(normal, box.Center) + reach + plane.w < 0) return false;
    }
    return true;
  }

  /// How far a box reaches beyond each plane when it stands at the origin.
  std::array<float, 6> ReachOf(const Bounds& box) const {
    std::array<float, 6> reach;
    for (size_t i = 0; i < reach.size(); i++) {
      Vector3 normal(_planes[i]);
      reach[i] = glm::dot(normal, box.Center) + glm::dot(glm::abs(normal), box.Extents);
    }
    return reach;
  }
  /// The same as MaySee for many boxes that differ in place and size alone.
  bool MayIntersect(const std::array<float, 6>& reach, Vector3 position, float scale) const {
    for (size_t i = 0; i < reach.size(); i++)
      if (glm::dot(Vector3(_planes[i]), position) + reach[i] * scale + _planes[i].w < 0) return false;
    return true;
  }

private:
  std::array<Vector4, 6> _planes;  // their normals point inwards
};

}  // namespace Engine
