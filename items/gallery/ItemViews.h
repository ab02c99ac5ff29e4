#pragma once

namespace Features::Items {

/// Put the windows and widgets of the hero's belongings into the gallery.
void AddItemViews();

}  // namespace Features::Items
