#pragma once

namespace Core {

/// Makes the components of this folder known to the templates.
void AddContextClasses();

}  // namespace Core
