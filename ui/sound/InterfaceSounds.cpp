/*
 * Checks the sound setting before loading, so a muted call does not even load the clip.
 */
#include "ui/sound/InterfaceSounds.h"

#include "engine/audio/AudioSource.h"
#include "ui/sound/SoundSettings.h"

namespace Features::Sounds {

void PlayInterfaceSound(const std::string& path) {
  if (SoundSettings::EnableSound.Value()) AudioSource::PlayFlat(Assets::Load<AudioClip>(path));
}

}  // namespace Features::Sounds
