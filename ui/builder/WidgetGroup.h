#pragma once

namespace Features::UIBuilder {

/// Widgets that are shown and hidden together: the player's bars, for example, are hidden while a window is open.
enum class WidgetGroup { HUD, ActionSlots, Markers, Belt, Vignette, Mercenaries, Currencies, Debug };

}  // namespace Features::UIBuilder
