#pragma once

namespace Features::Units {

/// Registers the unit components for use in templates.
void AddUnitClasses();

}  // namespace Features::Units
