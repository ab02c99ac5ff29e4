#pragma once
#include "Figures.h"
#include "Picture.h"

namespace Art {

/// A model from six sides, and below it a strip for each animation clip whose name contains the text.
Picture PaintSheet(const Figure& figure, const std::string& movements);

/// Images side by side, each in a square of `size` pixels.
Picture JoinPictures(const std::vector<Picture>& pictures, int size);

/// Meshes side by side at one scale, unless they are too large for it, each in a square of `size` pixels, seen at the
/// given pitch.
Picture PaintParade(const std::vector<Mesh>& meshes, int size, float pitch);

}  // namespace Art
