/*
 * Appends separate quads of two triangles each to one navigation mesh, floor tiles of 4 metres
 * first and then the pillars' tops and sides.
 */
#pragma once
#include "engine/base/Random.h"
#include "engine/navigation/NavTiles.h"

namespace Engine {

/// A square of so many metres with a pillar every 8.
inline NavTriangles MakeGround(float size) {
  NavTriangles ground;
  auto quad = [&](Vector3 a, Vector3 b, Vector3 c, Vector3 d) {
    // Taken before the insert, since indices count from the vertices already there: the second
    // quad gets 4, 5, 6 and 4, 6, 7.
    int first = int(ground.Vertices.size());
    ground.Vertices.insert(ground.Vertices.end(), {a, b, c, d});
    for (int corner : {0, 1, 2, 0, 2, 3}) ground.Indices.push_back(first + corner);
  };
  for (float x = 0; x < size; x += 4)
    for (float z = 0; z < size; z += 4) quad({x, 0, z}, {x, 0, z + 4}, {x + 4, 0, z + 4}, {x + 4, 0, z});
  Vector3 up(0, 3, 0);
  for (float x = 4; x < size; x += 8)
    for (float z = 4; z < size; z += 8) {
      Vector3 a(x, 0, z), b(x, 0, z + 1), c(x + 1, 0, z + 1), d(x + 1, 0, z);
      quad(a + up, b + up, c + up, d + up);
      for (auto [from, to] : {std::pair(a, d), std::pair(d, c), std::pair(c, b), std::pair(b, a)})
        quad(from, from + up, to + up, to);
    }
  return ground;
}

/// A place on a ground of 48 metres.
inline Vector3 Somewhere() { return {Random::Range(2.0f, 46.0f), 0, Random::Range(2.0f, 46.0f)}; }

}  // namespace Engine
