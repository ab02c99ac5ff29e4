#pragma once
#include "Figures.h"
#include "Picture.h"

namespace Art {

/// UI icons are squares of this many pixels.
inline constexpr int IconSize = 128;
/// Item icons get this many pixels per inventory cell.
inline constexpr int CellSize = 96;

/// Renders a model as an icon that fills the frame. The "icon" line of its source sets the view. "cells" gives the
/// item's columns and rows in the bag, "broad" thickens a thin model, "face" shows only the head, and "near" limits
/// that view to a multiple of the head's length, whatever hat is on it. "back" adds a coloured background plate, and
/// "round" makes it a disc.
Picture PaintIcon(const Figure& figure, const Line& line, const Palette& palette);

}  // namespace Art
