#pragma once

namespace Wiring {

/// Registers all asset types, and all component classes for the templates. Called once at program start, before
/// anything is loaded.
void AddClasses();

}  // namespace Wiring
