#pragma once

namespace Features::Hub {

/// Registers this folder's component classes, so that templates can name them.
void AddHubClasses();

}  // namespace Features::Hub
