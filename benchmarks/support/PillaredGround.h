#pragma once
#include "engine/base/Random.h"
#include "Ground.h"

namespace Engine {

/// A square floor of `size` metres with a pillar every 8 metres.
inline NavTriangles MakeGround(float size) {
  Ground ground;
  for (float x = 0; x < size; x += 4)
    for (float z = 0; z < size; z += 4) ground.Floor({x, z}, {x + 4, z + 4});
  for (float x = 4; x < size; x += 8)
    for (float z = 4; z < size; z += 8) ground.Wall({x, z}, {x + 1, z + 1});
  return ground;
}

/// A random position on a floor of 48 metres.
inline Vector3 Somewhere() { return {Random::Range(2.0f, 46.0f), 0, Random::Range(2.0f, 46.0f)}; }

}  // namespace Engine
