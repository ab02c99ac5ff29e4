#pragma once

namespace Features::Mail {

/// Puts this folder's windows into the gallery.
void AddMailViews();

}  // namespace Features::Mail
