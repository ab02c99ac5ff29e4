#pragma once

namespace Features::Units {

/// Prepares pictures of units: "Units" shows every type as it comes to the field, "Wardrobe" the hero in several sets
/// of clothes and weapons, once as a unit and once as windows show him. Called once at the start of the program.
void AddUnitViews();

}  // namespace Features::Units
