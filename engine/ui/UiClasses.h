#pragma once

namespace Engine {

/// Makes fonts loadable and registers this folder's components for templates. Called once at the start of the program.
void AddUiClasses();

}  // namespace Engine
