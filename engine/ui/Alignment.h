#pragma once
#include "engine/base/Math.h"

namespace Engine {

/// Where something is placed in a space that it does not fill.
enum class Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

/// The same as fractions of the spare space that lie to the left and above.
inline Vector2 ToShares(Alignment alignment) { return {int(alignment) % 3 * 0.5f, int(alignment) / 3 * 0.5f}; }

}  // namespace Engine
