/*
 * Renders source lines into a Track, for effects by MakeSound and for music by Band. Band reads
 * its lines in order: voices and phrases are stored by name, and each "play" line looks them up
 * and adds its notes to the one shared track. Positions are counted in beats and become seconds
 * only when a note is played. Room and loudness are applied once, after all notes.
 */
#include "Score.h"

namespace Art {

namespace {

/// The frequency in Hz of a note such as "F#4".
float PitchOf(const std::string& note, const Line& line) {
  // The position of a letter is its number of semitones above C: D is 2, F is 5, A is 9.
  static const std::string names = "C D EF G A B";
  size_t key = note.empty() ? std::string::npos : names.find(note[0]);
  if (key == std::string::npos || note.size() < 2) line.Fail(fmt::format("no note \"{}\"", note));
  auto steps = static_cast<float>(key);
  if (note[1] == '#') steps++;
  if (note[1] == 'b') steps--;
  // A4 gives an exponent of 0 and so 440 Hz; C4 gives -9/12, about 261.6 Hz. The octave is the
  // last character, a single digit.
  return 440 * std::exp2((steps - 9) / 12 + static_cast<float>(note.back() - '0') - 4);
}

class Band {
public:
  Track Play(const std::vector<Line>& lines) {
    float beats = 0, room = 0.3f, size = 0.8f, loudness = 0.3f;
    for (auto& line : lines) {
      if (line.Is("tempo")) {
        _beat = 60 / line.Number(1);
        beats = line.Number("beats", 64);
      } else if (line.Is("room")) {
        room = line.Number("amount", room);
        size = line.Number("size", size);
      } else if (line.Is("loudness")) {
        loudness = line.Number(1);
      } else if (line.Is("voice")) {
        // The first voice of a name stays; emplace ignores a later one. The same goes for phrases.
        _voices.emplace(line.Word(1), Voice(line));
      } else if (line.Is("phrase")) {
        _phrases.emplace(line.Word(1), line);
      } else if (line.Is("play")) {
        // The first "play" fixes the length of the track, so "tempo" has to come before it. At 120
        // beats a minute, 64 beats make 32 seconds.
        if (!_track) _track.emplace(beats * _beat);
        Play(line);
      } else {
        line.Fail("unknown in music");
      }
    }
    if (!_track) throw std::runtime_error("a piece of music has nothing to play");
    _track->AddRoom(room, size);
    _track->SetLoudness(loudness);
    return std::move(*_track);
  }

private:
  void Play(const Line& line) {
    auto voice = _voices.find(line.Word(1));
    if (voice == _voices.end()) line.Fail("no such voice");
    float at = line.Number("from", 0),
          level = line.Number("level", 0.5f) * voice->second.Description().Number("level", 1);
    // Transposes by semitones: 12 doubles the frequency.
    float shift = std::exp2(line.Number("up", 0) / 12);
    auto& words = line.Words();
    // The phrases follow the ":". Without one, the loop has nothing to play.
    size_t first = std::ranges::find(words, ":") - words.begin();
    for (size_t i = first + 1; i < words.size(); i++) {
      auto phrase = _phrases.find(words[i]);
      if (phrase == _phrases.end()) line.Fail(fmt::format("no phrase \"{}\"", words[i]));
      at = PlayPhrase(phrase->second, voice->second, at, level, shift);
    }
  }

  float PlayPhrase(const Line& phrase, const Voice& voice, float at, float level, float shift) {
    // Each phrase starts with a length of one beat, whatever the phrase before it used.
    float length = 1;
    for (size_t i = 2; i < phrase.Words().size(); i++) {
      const std::string& word = phrase.Words()[i];
      if (std::isdigit(static_cast<unsigned char>(word[0])) || word[0] == '.') {
        length = phrase.Number(i);
        continue;
      }
      // The notes of a chord share one start: "D3+A3" is cut at the "+" and played as D3 and A3. A
      // rest skips this loop but still moves on by its length.
      for (size_t start = 0; word != "-" && start < word.size();) {
        size_t end = std::min(word.find('+', start), word.size());
        // The count runs on through all phrases and also goes to the voice, so a repeated phrase
        // varies, yet the same source gives the same values again.
        _notes++;
        // Humanizes the notes: each comes slightly late and varies in loudness.
        float late = static_cast<float>(_notes * 7919 % 17) / 17 * 0.012f,
              touch = 0.88f + static_cast<float>(_notes * 104729 % 23) / 23 * 0.24f;
        voice.Play(*_track, at * _beat + late, PitchOf(word.substr(start, end - start), phrase) * shift,
                   length * _beat * 0.95f, level * touch, _notes);
        start = end + 1;
      }
      at += length;
    }
    return at;
  }

  float _beat = 0.5f;
  uint32_t _notes = 0;
  std::map<std::string, Voice> _voices;
  std::map<std::string, Line> _phrases;
  std::optional<Track> _track;
};

}  // namespace

Track MakeSound(const std::vector<Line>& lines) {
  Track track;
  float room = 0, size = 0.3f, level = 0.7f;
  uint32_t seed = 1;
  for (auto& line : lines) {
    if (line.Is("room")) {
      room = line.Number("amount", 0.2f);
      size = line.Number("size", size);
    } else if (line.Is("loudness")) {
      level = line.Number(1);
    } else if (line.Is("loop")) {
      // Replaces the track, so "loop" has to stand above the sounds or they are lost.
      track = Track(line.Number(1));
    } else if (line.Is("sound")) {
      Voice voice(line);
      float pitch = line.Number("pitch", 440), start = line.Number("start", 0), every = line.Number("every", 0.1f);
      for (int i = 0; i < static_cast<int>(line.Number("times", 1)); i++) {
        voice.Play(track, start, pitch, line.Number("length", 0.2f), line.Number("level", 0.5f), ++seed);
        start += every;
        // Multiplies from one repeat to the next: 440 with a rise of 0.5 gives 440, 220, 110.
        pitch *= line.Number("rise", 1);
      }
    } else {
      line.Fail("unknown in a sound");
    }
  }
  if (room > 0) track.AddRoom(room, size);
  track.SetLoudness(level);
  return track;
}

Track MakeMusic(const std::vector<Line>& lines) { return Band().Play(lines); }

}  // namespace Art
