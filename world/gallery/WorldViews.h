#pragma once

namespace Features::World {

/// Puts this folder's widgets into the gallery, and prepares the views of the dungeons. Called once at the start of the
/// program.
void AddWorldViews();

}  // namespace Features::World
