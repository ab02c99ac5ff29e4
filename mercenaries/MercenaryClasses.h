#pragma once

namespace Features::Mercenaries {

/// Makes the components of this folder known to the templates.
void AddMercenaryClasses();

}  // namespace Features::Mercenaries
