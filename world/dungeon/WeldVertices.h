#pragma once
#include "engine/scene/MeshFilter.h"

namespace Features::Dungeon {

/// Pulls vertices of these meshes that lie nearer than 0.4 metres to each other onto one place, so that no crack shows
/// where two rooms meet. Each filter then has a mesh of its own.
void WeldVertices(std::span<MeshFilter* const> filters);

}  // namespace Features::Dungeon
