#pragma once

namespace Features::Sounds {

/// Plays a sound of the user interface, such as "Sounds/Button": it comes from no place in the world.
void PlayInterfaceSound(const std::string& path);

}  // namespace Features::Sounds
