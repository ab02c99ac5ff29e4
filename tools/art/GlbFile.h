#pragma once
#include "Modeler.h"
#include "Motion.h"

namespace Art {

/// Writes a model with its clips as binary glTF. The game's x axis points right and glTF's left, so everything is
/// mirrored here, and again when the game reads it. Texture coordinates hold the glow in u.
void SaveGlb(const Model& model, const std::vector<Clip>& clips, const std::string& file);

}  // namespace Art
