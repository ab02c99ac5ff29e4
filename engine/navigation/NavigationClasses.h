#pragma once

namespace Engine {

/// Registers the surface and the agent for templates. Called once at the start of the program.
void AddNavigationClasses();

}  // namespace Engine
