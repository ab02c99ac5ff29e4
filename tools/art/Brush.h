#pragma once
#include "Picture.h"

namespace Art {

/// Paints a flat picture with soft edges, as particles, decals and trails need them, one stroke a line. Places and
/// sizes are shares of the picture, y up.
Picture PaintStrokes(const std::vector<Line>& lines, const Palette& palette);

}  // namespace Art
