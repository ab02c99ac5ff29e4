#pragma once

namespace Features::Hub {

/// Puts this folder's widgets into the gallery. Called once at the start of the program.
void AddHubViews();

}  // namespace Features::Hub
