#pragma once

namespace Engine {

/// Makes the components of this folder known to templates, and materials loadable. Called once at the program's start.
void AddRenderClasses();

}  // namespace Engine
