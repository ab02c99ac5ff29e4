#pragma once

namespace Engine {

/// Lists the colliders for templates. Called once at the start of the program.
void AddPhysicsClasses();

}  // namespace Engine
