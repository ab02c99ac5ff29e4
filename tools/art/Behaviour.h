#pragma once
#include "Motion.h"

namespace Art {

/// Generates a figure's animator state machine from a few lines that say how its clips start: by a trigger, while a
/// flag is set, or as the idle state. Event times come from the clips.
std::string WriteBehaviour(const std::vector<Line>& lines, const std::string& clipsPath, const Animator& motion);

}  // namespace Art
