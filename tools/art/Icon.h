#pragma once
#include "Figures.h"
#include "Picture.h"

namespace Art {

/// Pictures for the windows are squares of this many pixels.
inline constexpr int IconSize = 128;
/// Things for the bag get this many pixels for each of its cells that they fill.
inline constexpr int CellSize = 96;

/// A model as an icon, as large as the frame allows. The "icon" line of its source says from where it is seen. "cells"
/// names the columns and rows of the bag that the thing fills, "broad" draws a thin thing thicker, "face" shows the
/// head alone, "near" so many times its length and no more, whatever hat is on it. "back" gives a coloured plate to
/// stand on, "round" makes it a disc.
Picture PaintIcon(const Figure& figure, const Line& line, const Palette& palette);

}  // namespace Art
