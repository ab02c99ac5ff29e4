#pragma once

namespace Features::Items {

/// Makes the components of this folder known to the templates.
void AddItemClasses();

}  // namespace Features::Items
