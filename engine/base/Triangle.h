#pragma once
#include "engine/base/Math.h"

namespace Engine {

struct Triangle {
  Vector3 A{0}, B{0}, C{0};

  /// The point of the triangle, its inside or its edge, that is nearest to another.
  Vector3 Nearest(Vector3 point) const;
};

}  // namespace Engine
