/*
 * Registers how a sound is loaded, as an AudioClip from an .ogg or .wav file or null when neither
 * is found, and adds the two audio components.
 */
#include "engine/audio/AudioClasses.h"

#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/ComponentClasses.h"

namespace Engine {

void AddAudioClasses() {
  Assets::AddKind<AudioClip>("sound", [](const AssetFiles& files, const std::string& path) {
    auto* file = files.Find(path, {".ogg", ".wav"});
    return file ? std::make_unique<AudioClip>(file->Read()) : nullptr;
  });
  ComponentClasses::Add<AudioSource>();
  ComponentClasses::Add<AudioListener>();
}

}  // namespace Engine
