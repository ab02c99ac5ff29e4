#pragma once
#include "engine/base/Math.h"

namespace Engine {

// glTF is right-handed and the game left-handed: models are mirrored in x while they are read, and nowhere else.

inline Vector3 Mirror(Vector3 v) { return {-v.x, v.y, v.z}; }

inline Quaternion Mirror(Quaternion q) { return {q.w, q.x, -q.y, -q.z}; }

inline Matrix4 Mirror(Matrix4 m) {
  for (int i = 1; i < 4; i++) {
    m[0][i] = -m[0][i];
    m[i][0] = -m[i][0];
  }
  return m;
}

}  // namespace Engine
