#pragma once

namespace Features::Items {

/// Registers this folder's component classes, so that templates can name them.
void AddItemClasses();

}  // namespace Features::Items
