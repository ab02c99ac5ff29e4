#pragma once
#include "Figures.h"
#include "Picture.h"

namespace Art {

/// A figure or thing from six sides, and below it the movements whose names contain the text, each as a strip.
Picture PaintSheet(const Figure& figure, const std::string& movements);

/// Pictures side by side, each on a square of so many pixels.
Picture JoinPictures(const std::vector<Picture>& pictures, int size);

/// Meshes side by side on one scale, unless they are too large for it, each on a square of so many pixels, seen from
/// the given height.
Picture PaintParade(const std::vector<Mesh>& meshes, int size, float pitch);

}  // namespace Art
