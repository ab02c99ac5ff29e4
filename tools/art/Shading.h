#pragma once
#include "Modeler.h"

namespace Art {

/// Bakes ambient occlusion into the vertex colours, and removes triangles that lie wholly inside the body. `reach` is
/// the occlusion distance. The mesh `around` occludes too.
void BakeShading(Model& model, float reach, const Mesh& around = {});

}  // namespace Art
