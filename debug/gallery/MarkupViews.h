#pragma once

namespace Features::Configuration {

/// Adds top-down views of the town and the boss's hall, with the configured spawn points and routes drawn over them.
/// They show, for example, where a guard would walk through a wall.
void AddMarkupViews();

}  // namespace Features::Configuration
