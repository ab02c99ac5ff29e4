#pragma once

namespace Features::Units {

/// Registers contact sheets for reviewing models: "Sheets.Units" shows every type from four sides and in three poses,
/// "Sheets.Clips.Hero" and the like every clip of a model as a strip.
void AddUnitSheets();

}  // namespace Features::Units
