#pragma once

namespace Engine {

/// Registers the colliders for templates. Called once at the start of the program.
void AddPhysicsClasses();

}  // namespace Engine
