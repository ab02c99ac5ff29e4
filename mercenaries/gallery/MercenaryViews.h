#pragma once

namespace Features::Mercenaries {

/// Puts the windows of the mercenaries into the gallery.
void AddMercenaryViews();

}  // namespace Features::Mercenaries
