#pragma once

namespace Features::Hub {

/// Puts the teacher's windows into the gallery.
void AddTeacherViews();

}  // namespace Features::Hub
