#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Plays one sound at a time, from the position of its object. It ends with the object or when that becomes inactive.
///
/// The number of channels is limited: when all are busy, the quietest sound is dropped. Music, a non-spatial loop,
/// never is.
class AudioSource : public Component {
public:
  const AudioClip* Clip = nullptr;
  bool Loop = false;
  /// A muted source runs on without being heard.
  bool Mute = false;
  float Volume = 1;
  /// The spatial blend: from 0, equally loud everywhere, to 1, positioned in the world.
  float Spatial = 0;

  /// Plays the clip from its beginning. Without a clip nothing happens.
  void Play();
  void Stop();
  bool IsPlaying() const;

  /// Plays a clip once at a place in the world, with an object of its own.
  static void PlayAt(const AudioClip* clip, Vector3 position);
  /// Plays a clip once, non-spatially.
  static void PlayFlat(const AudioClip* clip);

  RECORD(Clip, Loop, Mute, Volume, Spatial)

protected:
  void Disabled() override { Stop(); }

private:
  static void PlayOnce(const AudioClip* clip, Vector3 position, float spatial);

  bool _hasPlayed = false;
};

}  // namespace Engine
