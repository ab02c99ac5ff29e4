#pragma once

namespace Engine {

/// Registers this folder's components and the material asset type. Called once at startup.
void AddRenderClasses();

}  // namespace Engine
