#pragma once
#include "engine/assets/Mesh.h"
#include "engine/base/Math.h"

namespace Engine {

/// A ray segment. The direction is normalized.
struct Ray {
  Vector3 Origin, Direction;
  float Length;
};

/// Where a ray enters something, and the normal of its surface there.
struct Strike {
  float Distance;
  Vector3 Normal;
};

// The shapes are queried in their local space, centred at the origin. A ray that begins inside doesn't enter.

struct BoxShape {
  Vector3 Size{1};
  bool operator==(const BoxShape&) const = default;
  std::optional<Strike> StruckBy(const Ray& ray) const;
  bool ReachesInto(Vector3 center, float radius) const;
};
struct SphereShape {
  float Radius = 0.5f;
  bool operator==(const SphereShape&) const = default;
  std::optional<Strike> StruckBy(const Ray& ray) const;
  bool ReachesInto(Vector3 center, float radius) const;
};
/// A capsule. The height includes the round ends.
struct CapsuleShape {
  float Radius = 0.5f;
  float Height = 2;
  bool operator==(const CapsuleShape&) const = default;
  std::optional<Strike> StruckBy(const Ray& ray) const;
  bool ReachesInto(Vector3 center, float radius) const;
};
/// The triangles of a mesh, solid from their front.
struct MeshShape {
  const Mesh* Source = nullptr;
  Vector3 Scale{1};
  bool operator==(const MeshShape&) const = default;
};
using CollisionShape = std::variant<BoxShape, SphereShape, CapsuleShape, MeshShape>;

}  // namespace Engine
