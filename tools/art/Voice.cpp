/*
 * Synthesizes sounds sample by sample into a stereo track. A Voice takes its settings from a line
 * once, and Play then mixes a note into a Track: wave, breath, filters, volume and pan, in that
 * order. Several voices can play into one track, since Add sums. AddRoom and SetLoudness work on
 * the finished mix, with the loudness last, because the reverb changes the peaks and lengthens the
 * track.
 */
#include "Voice.h"

#include <glm/gtc/constants.hpp>
#include <numeric>

namespace Art {

namespace {

/// Deterministic noise.
class Hiss {
public:
  // The multiplication spreads neighbouring seeds far apart. The unsigned arithmetic wraps around
  // by design.
  explicit Hiss(uint32_t seed) : _state(seed * 2654435761u + 1) {}
  float Next() {
    _state = _state * 1664525u + 1013904223u;
    // Drops the lowest 8 bits, which repeat soonest in such a generator, and maps the other 24 to
    // the range from -1 to just below 1.
    return static_cast<float>(_state >> 8) / 8388608.0f - 1;
  }

private:
  uint32_t _state;
};

/// A low-pass filter. Two of them in series sound natural.
struct Filter {
  float Value = 0;
  float Low(float input, float limit) {
    // Moves part of the way to the input with each sample: about 4% at a limit of 300 Hz, 51% at
    // 5000. Value carries over between calls, so each signal needs its own filter.
    Value += (input - Value) * (1 - std::exp(-2 * glm::pi<float>() * limit / Track::Rate));
    return Value;
  }
};

}  // namespace

// A loop gets its final length here, 88200 samples for 2 seconds; other tracks start empty and
// grow in Add.
Track::Track(float loopSeconds) : _loops(loopSeconds > 0) {
  if (_loops) _samples.resize(static_cast<size_t>(loopSeconds * Rate));
}

void Track::Add(size_t at, float left, float right) {
  if (_loops)
    at %= _samples.size();
  else if (at >= _samples.size())
    _samples.resize(at + 1);
  _samples[at] += glm::vec2(left, right);
}

void Track::AddRoom(float amount, float size) {
  // Feedback delays of different lengths. A loop is processed twice, so that the reverb of its end reaches its start.
  constexpr std::array<int, 6> Lengths{1559, 1867, 2203, 2539, 2909, 3307};
  // Makes space for the reverb to fade, 1.6 seconds at size 1. A loop must keep its length.
  if (!_loops) _samples.resize(_samples.size() + static_cast<size_t>(size * 1.6f * Rate));
  std::vector<glm::vec2> wet(_samples.size());
  for (size_t echo = 0; echo < Lengths.size(); echo++) {
    std::vector<glm::vec2> line(static_cast<size_t>(static_cast<float>(Lengths[echo]) * (0.5f + size)));
    glm::vec2 soft(0);
    size_t place = 0;
    // The first round of a loop just fills the delay line; the second one is recorded.
    for (int round = _loops ? 0 : 1; round < 2; round++)
      for (size_t i = 0; i < _samples.size(); i++) {
        glm::vec2 heard = line[place];
        soft += (heard - soft) * 0.45f;
        // Every other delay swaps left and right, which spreads the reverb across both sides.
        glm::vec2 crossed = echo % 2 ? glm::vec2(soft.y, soft.x) : soft;
        // The feedback is at most 0.88, so the echoes die away. At 1 or above they would build up.
        line[place] = _samples[i] + crossed * (0.72f + 0.16f * std::min(size, 1.0f));
        place = (place + 1) % line.size();
        if (round == 1) wet[i] += heard / static_cast<float>(Lengths.size());
      }
  }
  for (size_t i = 0; i < _samples.size(); i++) _samples[i] += wet[i] * amount;
}

void Track::SetLoudness(float level) {
  constexpr float NoBassBelow = 300, Peak = 0.95f;
  // A twentieth of a second, 2205 samples, over which the power is averaged.
  constexpr size_t Moment = Rate / 20;
  std::array<Filter, 4> bass;
  // The tiny start value keeps a silent track from dividing by zero below.
  float strength = 0, strongest = 1e-9f, loudest = 0;
  std::vector<float> heard;
  for (glm::vec2 sample : _samples) {
    float left = sample.x - bass[0].Low(sample.x, NoBassBelow), right = sample.y - bass[1].Low(sample.y, NoBassBelow);
    left -= bass[2].Low(left, NoBassBelow);
    right -= bass[3].Low(right, NoBassBelow);
    heard.push_back((left * left + right * right) / 2);
    strength += heard.back();
    // Removes the sample that has just left the window, so the sum need not be computed anew.
    if (heard.size() > Moment) strength -= heard[heard.size() - 1 - Moment];
    strongest = std::max(strongest, strength / Moment);
    loudest = std::max({loudest, std::abs(sample.x), std::abs(sample.y)});
  }
  // Anything below 0.2% of the loudest sample counts as silence.
  auto isHeard = [&](glm::vec2 sample) { return std::max(std::abs(sample.x), std::abs(sample.y)) > loudest * 0.002f; };
  while (!_loops && _samples.size() > 1 && !isHeard(_samples.back())) _samples.pop_back();

  // Soft-clips the peaks: a drum loses some bass, not its beat.
  float factor = std::min(level * 0.4f / std::sqrt(strongest), 1.6f / loudest);
  auto bend = [&](float value) { return Peak * std::tanh(value * factor / Peak); };
  for (glm::vec2& sample : _samples) sample = {bend(sample.x), bend(sample.y)};
}

// Two numbers after "low" move the filter's limit during the note; a single one holds it. _lowEnd
// reads _low, so _low must stay declared before it.
Voice::Voice(const Line& line)
    : _line(line),
      _wave(line.Text("wave", "sine")),
      _harmonics(line.Numbers("harmonics")),
      _attack(line.Number("attack", 0.005f)),
      _release(line.Number("release", 0.05f)),
      _decay(line.Number("decay", 0)),
      _low(line.Number("low", 0)),
      _lowEnd(line.Numbers("low").size() > 1 ? line.Numbers("low")[1] : _low),
      _high(line.Number("high", 0)),
      _glide(line.Number("glide", 1)),
      _vibrato(line.Number("vibrato", 0)),
      _depth(line.Number("depth", 0.006f)),
      _pan(line.Number("pan", 0)),
      _breath(line.Number("breath", 0)),
      _unison(static_cast<int>(line.Number("unison", 1))) {
  static const std::set<std::string> known{"sine", "triangle", "saw", "square", "noise", "string"};
  if (!known.contains(_wave)) line.Fail(fmt::format("no wave \"{}\"", _wave));
  if (_harmonics.empty()) _harmonics = {1};
}

// The phase counts whole turns, not radians. "harmonics 1 0.5" adds the octave at half strength to
// a sine; the other waves ignore the harmonics.
float Voice::Swing(float phase) const {
  float turn = phase - std::floor(phase);
  if (_wave == "saw") return 1 - 2 * turn;
  if (_wave == "square") return turn < 0.5f ? 0.7f : -0.7f;
  if (_wave == "triangle") return 1 - 4 * std::abs(turn - 0.5f);
  float sum = 0;
  for (size_t i = 0; i < _harmonics.size(); i++)
    sum += _harmonics[i] * std::sin(2 * glm::pi<float>() * phase * static_cast<float>(i + 1));
  return sum;
}

void Voice::Play(Track& track, float start, float pitch, float length, float level, uint32_t seed) const {
  Hiss hiss(seed);
  auto first = static_cast<size_t>(start * Track::Rate);
  // After five decay times less than 1% is left, so a decaying note may ring on past its length:
  // length 0.2 with decay 0.3 lasts 1.5 seconds plus the release.
  float tail = _decay > 0 ? std::max(length, _decay * 5) : length;
  auto count = static_cast<size_t>((tail + _release) * Track::Rate);

  // A plucked string (Karplus-Strong): a burst of noise that circulates in a damped delay line.
  std::vector<float> string(_wave == "string" ? std::max<size_t>(2, static_cast<size_t>(Track::Rate / pitch)) : 0);
  Filter pluck;
  for (float& value : string) value = pluck.Low(hiss.Next(), 5000) * 1.8f;
  // Removes the noise's DC offset.
  float middle =
      std::accumulate(string.begin(), string.end(), 0.0f) / std::max(static_cast<float>(string.size()), 1.0f);
  for (float& value : string) value -= middle;
  size_t place = 0;

  std::vector<float> phases(static_cast<size_t>(_unison));
  // Random starts keep the copies of a unison from peaking together. A single copy starts at 0, so
  // its notes begin alike.
  for (float& phase : phases) phase = hiss.Next() * 0.5f + 0.5f;
  if (_unison == 1) phases[0] = 0;
  Filter lowFirst, lowSecond, high;
  // The squares of both shares add up to 1, which keeps the power equal wherever the sound is
  // placed. The pan has to stay within -1 and 1.
  float leftShare = std::sqrt(0.5f - _pan / 2), rightShare = std::sqrt(0.5f + _pan / 2);
  for (size_t i = 0; i < count; i++) {
    // The share reaches 1 at the end of the length and stays there, so glide and filter hold their
    // final values in the tail.
    float time = static_cast<float>(i) / Track::Rate, share = std::min(time / std::max(length, 0.01f), 1.0f);
    float volume = std::min(time / std::max(_attack, 0.0005f), 1.0f);
    if (_decay > 0) volume *= std::exp(-std::max(time - _attack, 0.0f) / _decay);
    if (time > tail) volume *= 1 - (time - tail) / _release;

    float value = 0;
    if (_wave == "noise") {
      value = hiss.Next();
    } else if (_wave == "string") {
      size_t next = (place + 1) % string.size();
      value = string[place];
      // Averaging dulls the high tones first, and the factor just below one half takes another
      // 0.3% per round.
      string[place] = (string[place] + string[next]) * 0.4985f;
      place = next;
    } else {
      // A glide of 2 rises by an octave over the length. The vibrato fades in over the first third
      // of a second.
      float swings = pitch * std::pow(_glide, share) *
                     (1 + _depth * std::sin(2 * glm::pi<float>() * _vibrato * time) * std::min(time * 3, 1.0f));
      for (size_t copy = 0; copy < phases.size(); copy++) {
        float apart = (static_cast<float>(copy) - static_cast<float>(phases.size() - 1) / 2) * 0.005f;
        // Adding up the phase keeps the wave continuous while the pitch changes.
        phases[copy] += swings * (1 + apart) / Track::Rate;
        value += Swing(phases[copy]) / std::sqrt(static_cast<float>(phases.size()));
      }
    }
    if (_breath > 0) value += hiss.Next() * _breath;
    if (_low > 0) {
      // Moves by equal ratios: from 4000 to 500 Hz, it is at 1414 halfway.
      float limit = _low * std::pow(_lowEnd / _low, share);
      value = lowSecond.Low(lowFirst.Low(value, limit), limit);
    }
    if (_high > 0) value -= high.Low(value, _high);
    value *= volume * level;
    track.Add(first + i, value * leftShare, value * rightShare);
  }
}

}  // namespace Art
