/*
 * Projects the point onto the triangle's plane when it lies over the inside, and otherwise takes
 * the nearest point of the three edges.
 */
#include "engine/base/Triangle.h"

namespace Engine {

Vector3 Triangle::Nearest(Vector3 point) const {
  Vector3 normal = glm::cross(B - A, C - A);
  // Zero for a triangle without area, which skips the division and leaves the edges to answer.
  float size = glm::dot(normal, normal);
  auto isInside = [&](Vector3 from, Vector3 to) { return glm::dot(glm::cross(to - from, point - from), normal) >= 0; };
  if (size > 0 && isInside(A, B) && isInside(B, C) && isInside(C, A))
    return point - normal * (glm::dot(point - A, normal) / size);

  Vector3 nearest = A;
  for (auto [from, to] : {std::pair(A, B), std::pair(B, C), std::pair(C, A)}) {
    Vector3 edge = to - from;
    float length = glm::dot(edge, edge);
    // Clamping keeps the place between the ends; an edge of no length gives its start.
    Vector3 place = from + edge * (length > 0 ? Clamp01(glm::dot(point - from, edge) / length) : 0);
    if (glm::dot(place - point, place - point) < glm::dot(nearest - point, nearest - point)) nearest = place;
  }
  return nearest;
}

}  // namespace Engine
