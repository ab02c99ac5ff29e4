#pragma once
#include "engine/base/Text.h"

namespace Features::Units {

/// A unit's id, chosen by the code that spawns it. None means no unit.
using UnitId = Text;

}  // namespace Features::Units
