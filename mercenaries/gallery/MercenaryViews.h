#pragma once

namespace Features::Mercenaries {

/// Puts the windows of the mercenaries into the gallery. Called once at the start of the program.
void AddMercenaryViews();

}  // namespace Features::Mercenaries
