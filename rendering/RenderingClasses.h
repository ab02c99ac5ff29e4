#pragma once

namespace Rendering {

/// Registers this folder's components for templates. Called once at startup.
void AddRenderingClasses();

}  // namespace Rendering
