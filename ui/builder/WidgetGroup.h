#pragma once

namespace Features::UIBuilder {

/// Widgets that come and go together: while a window is open, say, the player's bars are hidden.
enum class WidgetGroup { HUD, ActionSlots, Markers, Belt, Vignette, Mercenaries, Currencies, Debug };

}  // namespace Features::UIBuilder
