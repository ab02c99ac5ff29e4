#pragma once

namespace Rendering {

/// Makes the components of this folder known to templates. Called once at the program's start.
void AddRenderingClasses();

}  // namespace Rendering
