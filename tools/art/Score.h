#pragma once
#include "Voice.h"

namespace Art {

/// A sound effect: each "sound" line plays one voice once or, with "times" and "every", several times. After "loop
/// SECONDS" it loops seamlessly.
Track MakeSound(const std::vector<Line>& lines);

/// A piece of music. "voice NAME" describes an instrument, "phrase NAME" some notes, and "play VOICE" strings phrases
/// together. In a phrase a number sets the length in beats of the notes after it, "-" is a rest and "D3+A3" a chord.
Track MakeMusic(const std::vector<Line>& lines);

}  // namespace Art
