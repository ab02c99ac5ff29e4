#pragma once

namespace Features::Mail {

/// Puts this folder's windows into the gallery. Called once at the start of the program.
void AddMailViews();

}  // namespace Features::Mail
