#pragma once

namespace Features::Sounds {

/// Plays a non-positional UI sound, such as "Sounds/Button".
void PlayInterfaceSound(const std::string& path);

}  // namespace Features::Sounds
