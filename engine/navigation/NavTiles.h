#pragma once
#include "engine/base/Math.h"

namespace Engine {

/// The agent size and precision that a navigation mesh is built for. Metres and degrees.
struct NavSettings {
  float Cell = 0.2f;  // the finer, the closer the ground follows the triangles, and the longer it takes
  float AgentRadius = 0.5f;
  float AgentHeight = 2;
  float Climb = 0.4f;
  float Slope = 45;
  /// Tops of walls and rooms without a door can be stood on but not be reached. A disconnected island is dropped when
  /// it is smaller than this fraction of the largest one.
  float SmallestIsland = 0.1f;
};

/// The triangles from which a surface is made, three indices each, in world space. Walkable triangles face up.
struct NavTriangles {
  std::vector<Vector3> Vertices;
  std::vector<int> Indices;
};

/// A navigation mesh cut into square tiles, each in Detour's data format.
struct NavTiles {
  Vector3 Origin{0};
  float Size = 1;                                 // edge length of a tile
  std::vector<std::vector<unsigned char>> Tiles;  // row by row; those without ground are left out
};

/// Builds the tiles with Recast, on all cores in parallel. The result does not depend on the number of threads.
NavTiles BuildNavTiles(const NavTriangles& triangles, const NavSettings& settings);

}  // namespace Engine
