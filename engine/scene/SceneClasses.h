#pragma once

namespace Engine {

/// Makes templates loadable and registers this folder's components for them. Called once at the start of the program,
/// like the same functions of the other folders.
void AddSceneClasses();

}  // namespace Engine
