#pragma once

namespace Features::Units {

/// Prepares sheets for judging figures: "Sheets.Units" shows every type from four sides and in three poses,
/// "Sheets.Clips.Hero" and its like every movement of a body as a strip. Called once at the start of the program.
void AddUnitSheets();

}  // namespace Features::Units
