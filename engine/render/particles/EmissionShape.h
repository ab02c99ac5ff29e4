#pragma once
#include "engine/base/Math.h"
#include "engine/base/Record.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Optional.h"

namespace Engine {

class SkinnedMeshRenderer;

enum class EmissionKind {
  Point,   // from the origin, in all directions
  Sphere,  // from inside a sphere, outwards
  Box,     // from inside a box, forward
  Cone,    // from a disc, spreading around the forward axis
  Ring,    // from a ring around the up axis, outwards
  Figure,  // from the vertices of a skinned mesh, along their normals
};

/// The start positions and directions of particles.
struct EmissionShape {
  EmissionKind Kind = EmissionKind::Cone;
  /// Between the cone's axis and its side, in degrees.
  float Angle = 25;
  /// Of the sphere, the ring or the cone's disc.
  float Radius = 1;
  /// The width of the ring as a fraction of its radius.
  float Thickness = 0;
  /// Of the box.
  Vector3 Size{1};
  /// The mesh for `Figure`, which emits nothing without one.
  Optional<Handle<SkinnedMeshRenderer>> Body;

  struct Start {
    Vector3 Position;
    Vector3 Direction;
  };
  /// A random position and direction in the emitter's local space.
  std::optional<Start> Sample(const Matrix4& worldToObject) const;

  RECORD(Kind, Angle, Radius, Thickness, Size, Body)
};

}  // namespace Engine
