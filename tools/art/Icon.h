#pragma once
#include "Figures.h"
#include "Picture.h"

namespace Art {

/// Pictures for the windows are squares of this many pixels.
inline constexpr int IconSize = 128;

/// A model as an icon, as large as the frame allows. The "icon" line of its source says from where it is seen,
/// "face" that only the head is wanted, "one" that only the right piece of a pair is, and "back" gives it a coloured
/// plate to stand on.
Picture PaintIcon(const Figure& figure, const Line& line, const Palette& palette);

}  // namespace Art
