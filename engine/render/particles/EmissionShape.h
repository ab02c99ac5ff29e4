#pragma once
#include "engine/base/Math.h"
#include "engine/base/Record.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Optional.h"

namespace Engine {

class SkinnedMeshRenderer;

enum class EmissionKind {
  Point,   // from the middle to all sides
  Sphere,  // from within a ball outwards
  Box,     // from within a box forward
  Cone,    // from a disc, opening along the forward direction
  Ring,    // from a ring around the upward direction outwards
  Figure,  // from the surface of a figure along its normals
};

/// Where particles begin and which way they fly.
struct EmissionShape {
  EmissionKind Kind = EmissionKind::Cone;
  /// Between the cone's axis and its side, in degrees.
  float Angle = 25;
  /// Of ball, ring and the cone's disc.
  float Radius = 1;
  /// The width of the ring, as a share of its radius.
  float Thickness = 0;
  /// Of the box.
  Vector3 Size{1};
  /// Without one the kind `Figure` emits nothing, and no harm is done.
  Optional<Handle<SkinnedMeshRenderer>> Body;

  struct Start {
    Vector3 Position;
    Vector3 Direction;
  };
  /// A place and a direction by chance, in the space of the emitting object.
  std::optional<Start> Sample(const Matrix4& worldToObject) const;

  RECORD(Kind, Angle, Radius, Thickness, Size, Body)
};

}  // namespace Engine
