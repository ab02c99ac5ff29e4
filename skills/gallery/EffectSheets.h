#pragma once

namespace Features::Player::Skills::Views {

/// Prepares sheets for judging effects: "Sheets.Effects.Skills", "….Buffs", "….Auras" and "….Maw" show each at three
/// moments, as the game's camera sees it on a phone, on grass, on stone and in the dark. A thin white circle is as
/// large as the area in which the effect does something. Called once at the start of the program.
void AddEffectSheets();

}  // namespace Features::Player::Skills::Views
