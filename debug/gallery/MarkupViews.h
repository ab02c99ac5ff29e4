#pragma once

namespace Features::Configuration {

/// Adds views of the town and of the boss's hall from above, with the places and rounds of the documents drawn over
/// them. So one sees where a guard would walk through a wall.
void AddMarkupViews();

}  // namespace Features::Configuration
