#pragma once
#include "Motion.h"

namespace Art {

/// Writes the states of a figure, as the game's animators read them, from a few lines on how its clips are started:
/// by a trigger, as long as a flag is set, or at rest. Times of events come from the clips themselves.
std::string WriteBehaviour(const std::vector<Line>& lines, const std::string& clipsPath, const Animator& motion);

}  // namespace Art
