#pragma once
#include "Source.h"

namespace Art {

/// A stereo sample buffer. Samples beyond the end wrap around to the start in a loop, and extend the track otherwise.
class Track {
public:
  static constexpr int Rate = 44100;

  explicit Track(float loopSeconds = 0);

  void Add(size_t at, float left, float right);
  /// Adds the reverb of a stone room; size 1 is a hall.
  void AddRoom(float amount, float size);
  /// Normalizes the loudness to a level from 0 to 1, as heard on a phone: bass is ignored, and short-term power counts
  /// rather than single peaks. Also trims trailing silence.
  void SetLoudness(float level);
  const std::vector<glm::vec2>& Samples() const { return _samples; }

private:
  std::vector<glm::vec2> _samples;
  bool _loops;
};

/// A synthesizer voice, described by the options of a line: waveform, envelope and filters. It plays the notes of music
/// as well as hits and footsteps.
class Voice {
public:
  explicit Voice(const Line& line);

  /// Plays a note; the pitch is in Hz.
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
