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
  bool MaySee(const Bounds& box, Vector3 way = Vector3(0)) const {
    for (const Vector4& plane : _planes) {
      Vector3 normal(plane);
      float reach = glm::dot(glm::abs(normal), box.Extents) + std::max(glm::dot(normal, way), 0.0f);
      if (glm::dot(normal, box.Center) + reach + plane.w < 0) return false;
    }
    return true;
  }

private:
  std::array<Vector4, 6> _planes;  // their normals point inwards
};

}  // namespace Engine
