#pragma once
#include "engine/base/Math.h"
#include "engine/scene/Handle.h"

namespace Engine {

class SkinnedMeshRenderer;

enum class EmissionKind {
  Point,   // from the middle to all sides
  Sphere,  // from within a ball outwards
  Box,     // from within a box, forward
  Cone,    // from a disc, opening along the forward direction
  Ring,    // from a ring around the upward direction, outwards
  Mesh,    // from the surface of a figure, along its normals
};

/// Where particles begin and which way they fly.
struct EmissionShape {
  EmissionKind Kind = EmissionKind::Cone;
  /// Between the cone's axis and its side, in degrees.
  float Angle = 25;
  /// Of ball, ring and the cone's disc.
  float Radius = 1;
  /// How far the ring is wide inwards, as a share of its radius.
  float Thickness = 0;
  Vector3 Size{1};
  /// The figure of the kind `Mesh`. Without one nothing is emitted, and no harm done.
  Handle<SkinnedMeshRenderer> Figure;
};

}  // namespace Engine
