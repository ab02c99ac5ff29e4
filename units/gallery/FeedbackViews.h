#pragma once

namespace Features::Player {

/// Puts the player's bars and what shows the fight into the gallery.
void AddFeedbackViews();

}  // namespace Features::Player
