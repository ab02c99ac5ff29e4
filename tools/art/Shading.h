#pragma once
#include "Modeler.h"

namespace Art {

/// Darkens the colours where little light from above gets, and takes out triangles that lie wholly inside the body.
/// Reach says how far away things still throw their soft shadow. What stands around the model shades it, too.
void BakeShading(Model& model, float reach, const Mesh& around = {});

}  // namespace Art
