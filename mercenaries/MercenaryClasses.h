#pragma once

namespace Features::Mercenaries {

/// Registers this folder's components for use in templates.
void AddMercenaryClasses();

}  // namespace Features::Mercenaries
