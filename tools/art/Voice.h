#pragma once
#include "Source.h"

namespace Art {

/// Sound in the making: two channels of equal length. Whatever reaches beyond the end goes on at the beginning when the
/// sound is a loop, and makes it longer otherwise.
class Track {
public:
  static constexpr int Rate = 44100;

  explicit Track(float loopSeconds = 0);

  void Add(size_t at, float left, float right);
  /// Lets the sound ring on as in a room of stone; size 1 is a hall.
  void AddRoom(float amount, float size);
  /// Makes the sound so loud, from 0 to 1, as a phone plays it: its small speaker has no bass, and the ear goes by the
  /// strength of a moment, not by single peaks. Also cuts off the silence behind the sound.
  void SetLoudness(float level);
  const std::vector<glm::vec2>& Samples() const { return _samples; }

private:
  std::vector<glm::vec2> _samples;
  bool _loops;
};

/// One kind of sound, described by the options of a line: how it swings, how it begins and ends, and what is filtered
/// out of it. It plays the notes of music as well as blows and footsteps.
class Voice {
public:
  explicit Voice(const Line& line);

  /// Plays a note: its pitch in swings a second, its length and loudness.
  void Play(Track& track, float start, float pitch, float length, float level, uint32_t seed) const;

  const Line& Description() const { return _line; }

private:
  float Swing(float phase) const;

  Line _line;
  std::string _wave;
  std::vector<float> _harmonics;
  float _attack, _release, _decay, _low, _lowEnd, _high, _glide, _vibrato, _depth, _pan, _breath;
  int _unison;
};

/// Writes a track as Ogg Vorbis.
void SaveOgg(const Track& track, const std::string& file);

}  // namespace Art
