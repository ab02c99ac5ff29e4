#pragma once

namespace Features::Units {

/// Registers views of units: "Units" shows every type as it spawns, "Wardrobe" the hero in several sets of clothes and
/// weapons, once as a unit and once as a preview model.
void AddUnitViews();

}  // namespace Features::Units
