#pragma once
#include "Modeler.h"

namespace Art {

/// Darkens the colours where little light from above gets, and takes out triangles that lie wholly inside the body.
/// Reach says how far away things still throw their soft shadow.
void BakeShading(Model& model, float reach);

}  // namespace Art
