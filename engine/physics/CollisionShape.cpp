/*
 * Tests rays and balls against shapes centred on the origin, in the shape's own space. A ray test
 * finds the entry point and its normal, then Within drops hits behind the start or past the ray's
 * length. A ray that starts inside a shape therefore does not strike it.
 */
#include "engine/physics/CollisionShape.h"

namespace Engine {
namespace {

std::optional<Strike> Within(const Ray& ray, const Strike& strike) {
  if (strike.Distance >= 0 && strike.Distance <= ray.Length) return strike;
  return std::nullopt;
}

// Needs a direction of length 1. From (0, 0, -5) along +z at a ball of radius 1 in the origin, the
// closest approach is at 5 and the strike at 5 - 1 = 4.
std::optional<Strike> StrikeBall(const Ray& ray, Vector3 center, float radius) {
  Vector3 from = ray.Origin - center;
  float nearest = -glm::dot(from, ray.Direction);
  Vector3 miss = from + ray.Direction * nearest;
  float squared = radius * radius - glm::dot(miss, miss);
  if (squared < 0) return std::nullopt;
  float distance = nearest - std::sqrt(squared);
  return Within(ray, {distance, (from + ray.Direction * distance) / radius});
}

bool IsWithin(Vector3 way, float distance) { return glm::dot(way, way) <= distance * distance; }

}  // namespace

// Cuts the ray with the pair of faces on each axis. It is inside the box from the last entry to
// the first exit, and misses when the exit comes first. For a size of 2, a ray from x = -5 along
// +x enters at 4 and leaves at 6.
std::optional<Strike> BoxShape::StruckBy(const Ray& ray) const {
  Strike last{-std::numeric_limits<float>::infinity(), Vector3(0)};
  float leaves = std::numeric_limits<float>::infinity();
  for (int axis = 0; axis < 3; axis++) {
    float half = Size[axis] / 2, from = ray.Origin[axis], step = ray.Direction[axis];
    // A ray parallel to these faces would divide by zero; it either misses or is not limited by
    // them.
    if (step == 0) {
      if (std::abs(from) > half) return std::nullopt;
      continue;
    }
    float side = step > 0 ? -1 : 1;
    if (float enters = (side * half - from) / step; enters > last.Distance) {
      last = {enters, Vector3(0)};
      last.Normal[axis] = side;
    }
    leaves = std::min(leaves, (-side * half - from) / step);
  }
  return last.Distance <= leaves ? Within(ray, last) : std::nullopt;
}

bool BoxShape::ReachesInto(Vector3 center, float radius) const {
  return IsWithin(center - glm::clamp(center, -Size / 2.0f, Size / 2.0f), radius);
}

std::optional<Strike> SphereShape::StruckBy(const Ray& ray) const { return StrikeBall(ray, Vector3(0), Radius); }

bool SphereShape::ReachesInto(Vector3 center, float radius) const { return IsWithin(center, radius + Radius); }

std::optional<Strike> CapsuleShape::StruckBy(const Ray& ray) const {
  // A vertical ray skips the side test and keeps this height, the end it meets first: the lower
  // one when it goes up.
  float half = Height / 2 - Radius, height = ray.Direction.y > 0 ? -half : half;
  Vector3 from = OnGround(ray.Origin), step = OnGround(ray.Direction);
  if (float squared = glm::dot(step, step); squared > 0) {
    float nearest = -glm::dot(from, step) / squared;
    Vector3 miss = from + step * nearest;
    // The flattened step is shorter than 1 for a slanted ray, so its squared length has to be
    // divided out.
    float inside = (Radius * Radius - glm::dot(miss, miss)) / squared;
    if (inside < 0) return std::nullopt;
    float distance = nearest - std::sqrt(inside);
    height = ray.Origin.y + ray.Direction.y * distance;
    if (std::abs(height) <= half) return Within(ray, {distance, (from + step * distance) / Radius});
  }
  // The side was missed above or below, so only the round end nearest to that height can be
  // struck.
  return StrikeBall(ray, Up * std::clamp(height, -half, half), Radius);
}

bool CapsuleShape::ReachesInto(Vector3 center, float radius) const {
  float half = Height / 2 - Radius;
  // The closest point on the capsule's middle line reduces this to a test between two balls.
  return IsWithin(center - Up * std::clamp(center.y, -half, half), radius + Radius);
}

}  // namespace Engine
