#pragma once
#include "Mesh.h"

namespace Art {

/// Lays stones in rows along a route. Each has its own size, shade and height, and its edges are worn round. They lie
/// on a flat ground at height 0, half sunk in.
Mesh LayStones(const Line& line, const Palette& palette);

}  // namespace Art
