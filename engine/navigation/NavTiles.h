#pragma once
#include "engine/base/Math.h"

namespace Engine {

/// Whose ground is to be found. Metres and degrees.
struct NavSettings {
  float Cell = 0.2f;  // the finer, the closer the ground follows the triangles, and the longer it takes
  float AgentRadius = 0.5f;
  float AgentHeight = 2;
  float Climb = 0.4f;
  float Slope = 45;
  /// Tops of walls and rooms without a door can be stood on but not be reached. Ground that is cut off goes when it is
  /// smaller than this share of the largest piece.
  float SmallestIsland = 0.1f;
};

/// The triangles from which a surface is made, three indices each, in world space. Ground shows its front to the sky.
struct NavTriangles {
  std::vector<Vector3> Vertices;
  std::vector<int> Indices;
};

/// Walkable ground cut into squares, each in the form in which the navigation library reads it.
struct NavTiles {
  Vector3 Origin{0};
  float Size = 1;                                 // edge of a square
  std::vector<std::vector<unsigned char>> Tiles;  // row by row; those without ground are left out
};

/// Finds the ground on all processors at once. The result does not depend on how many there are.
NavTiles BuildNavTiles(const NavTriangles& triangles, const NavSettings& settings);

}  // namespace Engine
