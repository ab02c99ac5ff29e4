#pragma once
#include "engine/assets/Assets.h"

namespace Engine {

/// A sound of the content, from an Ogg or WAV file. Short ones are decoded at once; music is streamed while it plays.
class AudioClip {
public:
  /// Throws with the reason when the bytes cannot be decoded.
  explicit AudioClip(std::string bytes);
  ~AudioClip();
  AudioClip(const AudioClip&) = delete;
  AudioClip& operator=(const AudioClip&) = delete;

  /// Seconds.
  float Length() const { return _length; }

private:
  friend class Mixer;
  struct Decoded;

  std::unique_ptr<Decoded> _decoded;
  float _length = 0;
};

}  // namespace Engine
