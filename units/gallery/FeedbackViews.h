#pragma once

namespace Features::Player {

/// Puts the player's bars and what shows the fight into the gallery. Called once at the start of the program.
void AddFeedbackViews();

}  // namespace Features::Player
