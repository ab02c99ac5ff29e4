#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/audio/RetunedSound.h"
#include "engine/audio/SoundDevice.h"
#include "engine/tasks/Frame.h"

namespace Engine {

/// Assigns the device's channels to the playing sources, and updates their volume and panning each frame.
///
/// Identical repetitions are tiring to hear. So the pitch of spatial sounds varies a little each time, and a clip that
/// is repeated at once plays more quietly: ten footsteps sound like a troop, not like one step ten times as loud.
class Mixer {
public:
  static Mixer& Get();

  void Play(AudioSource& source);
  void Stop(const AudioSource& source);
  bool IsPlaying(const AudioSource& source) const;

private:
  struct Channel {
    AudioSource* Source = nullptr;
    float Share = 1;     // volume factor, see ShareHeard
    RetunedSound Sound;  // what plays, unless it is the clip itself
  };

  Mixer();
  ~Mixer();
  void PlayMusic(AudioSource& source);
  void StartMusic();
  void StopSound(const AudioSource& source);
  int FindChannel(const AudioSource& source);
  /// The volume factor, from 0 to 1, of a clip that starts now: lower when the same clip was started just before.
  static float ShareHeard(AudioClip::Decoded& clip, float loudness);
  void Update();

  std::array<Channel, SoundDevice::Channels> _channels;
  float _pitch = 0;  // of the last spatial sound, from 0, the lowest, to 1
  AudioSource* _music = nullptr;
  const AudioClip* _nextPiece = nullptr;  // of the music: it waits until the one before has faded
  FrameStep _step;
};

}  // namespace Engine
