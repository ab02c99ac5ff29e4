#pragma once
#include "Picture.h"

namespace Art {

/// Paints a soft-edged texture for particles, decals and trails, one stroke per line. Positions and sizes are fractions
/// of the image, y up.
Picture PaintStrokes(const std::vector<Line>& lines, const Palette& palette);

}  // namespace Art
