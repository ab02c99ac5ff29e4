#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/audio/SoundDevice.h"
#include "engine/tasks/Frame.h"

namespace Engine {

/// Hands the channels of the device to the sources that play, and renews in each frame how loud and from where each one
/// is heard.
class Mixer {
public:
  static Mixer& Get();

  void Play(AudioSource& source);
  void Stop(const AudioSource& source);
  bool IsPlaying(const AudioSource& source) const;

private:
  Mixer();
  void PlayMusic(AudioSource& source);
  int FindChannel(const AudioSource& source);
  void Update();

  std::array<AudioSource*, SoundDevice::Channels> _sources{};  // by channel
  AudioSource* _music = nullptr;
  FrameStep _step;
};

}  // namespace Engine
