#pragma once
#include "engine/base/Text.h"

namespace Features::Units {

/// What a unit is known by, chosen by whoever spawns it. None stands for no unit.
using UnitId = Text;

}  // namespace Features::Units
