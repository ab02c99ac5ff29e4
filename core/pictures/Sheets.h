#pragma once

namespace Core {

/// Registers contact sheets of the art maker's output: "Sheets.World", "Sheets.Items" and "Sheets.Armor" show each
/// model from four sides, "Sheets.Icons" every icon. Called once at the start of the program.
void AddSheets();

}  // namespace Core
