#pragma once

namespace Core {

/// Prepares sheets of what the art maker has made: "Sheets.World", "Sheets.Items" and "Sheets.Armor" show each model
/// from four sides, "Sheets.Icons" every icon. Called once at the start of the program.
void AddSheets();

}  // namespace Core
