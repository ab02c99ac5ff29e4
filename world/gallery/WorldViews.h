#pragma once

namespace Features::World {

/// Puts this folder's widgets into the gallery, and prepares the views of the dungeons.
void AddWorldViews();

}  // namespace Features::World
