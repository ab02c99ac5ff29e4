#pragma once
#include "Picture.h"

namespace Art {

/// Generates a scene's colour grading lookup table (LUT): slices of green over red, one for each step of blue. The
/// source's commands are:
///
///   contrast 1.1           around the middle grey
///   colorful 1.2           0: grey
///   shadows #203060 .2     dark colours lean so far towards this one
///   lights #ffe0b0 .15     and bright ones towards this
Picture PaintGrade(const std::vector<Line>& lines, const Palette& palette);

}  // namespace Art
