#pragma once
#include "engine/navigation/NavTiles.h"

namespace Engine {

/// Triangles for a small ground to test on.
struct Ground : NavTriangles {
  void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d) {
    int first = int(Vertices.size());
    Vertices.insert(Vertices.end(), {a, b, c, d});
    Indices.insert(Indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
  }

  /// A rectangle that faces up and rises by slope for each metre of x.
  Ground& Floor(Vector2 least, Vector2 most, float slope = 0) {
    float low = least.x * slope, high = most.x * slope;
    Quad({least.x, low, least.y}, {least.x, low, most.y}, {most.x, high, most.y}, {most.x, high, least.y});
    return *this;
  }

  /// A closed box that stands on the ground and is hollow.
  Ground& Wall(Vector2 least, Vector2 most, float height = 3) {
    Vector3 a(least.x, 0, least.y), b(least.x, 0, most.y), c(most.x, 0, most.y), d(most.x, 0, least.y);
    Vector3 up(0, height, 0);
    Quad(a + up, b + up, c + up, d + up);
    for (auto [from, to] : {std::pair(a, d), std::pair(d, c), std::pair(c, b), std::pair(b, a)})
      Quad(from, from + up, to + up, to);
    return *this;
  }
};

}  // namespace Engine
