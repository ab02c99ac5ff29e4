#pragma once
#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioSource.h"

namespace Features::Sounds {

/// Keeps a looping sound alive. Dispose ends it; when its parent is destroyed, it has ended already.
class LoopSoundHandle {
public:
  LoopSoundHandle() = default;
  explicit LoopSoundHandle(SceneObject& sound) : _sound(sound) {}
  void Dispose();

private:
  Handle<SceneObject> _sound;
};

/// Plays the game's music and sounds, as far as the SoundSettings allow, and stores those on the device.
class SoundService {
public:
  SoundService();

  void PlayMusic(const std::string& path);
  /// A sound that follows its parent.
  void PlaySound(const std::string& path, Transform& parent);
  void PlaySound(const std::string& path, Vector3 position);
  LoopSoundHandle PlayLoopSound(const std::string& path, Transform& parent);

  /// Disables the default audio listener while the scene has another one: the hero's.
  void OverrideAudioListener() { _defaultListener->SetEnabled(false); }
  void ClearAudioListenerOverride() { _defaultListener->SetEnabled(true); }

private:
  Handle<AudioSource> _music;
  Handle<AudioListener> _defaultListener;
  Subscriptions _subscriptions;
};

}  // namespace Features::Sounds
