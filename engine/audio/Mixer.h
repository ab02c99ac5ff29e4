#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/audio/RetunedSound.h"
#include "engine/audio/SoundDevice.h"
#include "engine/tasks/Frame.h"

namespace Engine {

/// Hands the channels of the device to the sources that play, and renews in each frame how loud and from where each one
/// is heard.
///
/// An ear that hears the same again and again wants it to end. So what comes from the world is a little higher or lower
/// each time, and whatever repeats itself at once is heard less: ten feet are a troop, not ten times one foot.
class Mixer {
public:
  static Mixer& Get();

  void Play(AudioSource& source);
  void Stop(const AudioSource& source);
  bool IsPlaying(const AudioSource& source) const;

private:
  struct Channel {
    AudioSource* Source = nullptr;
    float Share = 1;     // of its loudness that is heard
    RetunedSound Sound;  // what plays, unless it is the clip itself
  };

  Mixer();
  ~Mixer();
  void PlayMusic(AudioSource& source);
  void StartMusic();
  void StopSound(const AudioSource& source);
  int FindChannel(const AudioSource& source);
  /// How much of a sound is heard that begins now, from 0 to 1: the same may still ring in the ear.
  static float ShareHeard(AudioClip::Decoded& clip, float loudness);
  void Update();

  std::array<Channel, SoundDevice::Channels> _channels;
  float _pitch = 0;  // of the last sound from the world, from 0, the lowest, to 1
  AudioSource* _music = nullptr;
  const AudioClip* _nextPiece = nullptr;  // of the music: it waits until the one before has faded
  FrameStep _step;
};

}  // namespace Engine
