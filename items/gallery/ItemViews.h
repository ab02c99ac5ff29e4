#pragma once

namespace Features::Items {

/// Puts the inventory's windows and widgets into the gallery.
void AddItemViews();

}  // namespace Features::Items
