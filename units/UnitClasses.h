#pragma once

namespace Features::Units {

/// Lists the components of units for the templates.
void AddUnitClasses();

}  // namespace Features::Units
