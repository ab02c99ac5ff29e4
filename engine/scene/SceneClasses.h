#pragma once

namespace Engine {

/// Makes templates loadable and lists this folder's components for them. Called once at the start of the program, as
/// the lists of the other folders are.
void AddSceneClasses();

}  // namespace Engine
