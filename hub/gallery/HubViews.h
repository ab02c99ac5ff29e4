#pragma once

namespace Features::Hub {

/// Puts this folder's widgets into the gallery.
void AddHubViews();

}  // namespace Features::Hub
