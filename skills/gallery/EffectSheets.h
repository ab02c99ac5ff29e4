#pragma once

namespace Features::Player::Skills::Views {

/// Registers contact sheets for reviewing effects. "Sheets.Effects.Skills", "….Buffs", "….Auras" and "….Maw" show each
/// effect at three moments, as the game's camera sees it on a phone, on grass, on stone and in the dark. A thin white
/// circle marks its area of effect.
void AddEffectSheets();

}  // namespace Features::Player::Skills::Views
