#pragma once
#include "Picture.h"

namespace Art {

/// Paints the table by which a scene turns the colours of its picture into its own: slices of green over red, one for
/// each step of blue. The lines say what changes:
///
///   contrast 1.1           around the middle grey
///   colorful 1.2           0: grey
///   shadows #203060 .2     dark colours lean so far towards this one
///   lights #ffe0b0 .15     and bright ones towards this
Picture PaintGrade(const std::vector<Line>& lines, const Palette& palette);

}  // namespace Art
