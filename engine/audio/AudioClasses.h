#pragma once

namespace Engine {

/// Makes sounds loadable and registers the components of this folder for templates. Called once at the start of the
/// program.
void AddAudioClasses();

}  // namespace Engine
