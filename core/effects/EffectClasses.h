#pragma once

namespace Core {

/// Makes the components of this folder known to templates.
void AddEffectClasses();

}  // namespace Core
