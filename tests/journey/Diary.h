#pragma once
#include <fstream>

#include "UnseenGame.h"

namespace Journey {

/// What the player writes down: one line for everything worth telling, with the minute in which it happened, and behind
/// it all a table of the dungeons, to be laid beside docs/balance.md.
class Diary {
public:
  /// Goes on in a diary that is there already.
  explicit Diary(const std::filesystem::path& file) : _file(file, std::ios::app) {}
  /// Writes the table.
  ~Diary();

  /// One dungeon with all tries that it took, and the visits to town between and after them.
  struct Dungeon {
    std::string Name;
    int Level = 0;  // when he entered first
    int Tries = 0;
    float Minutes = 0;
    float LowestHealth = 1;  // share
    int Potions = 0;
    int64_t Earned = 0;  // coins
    int64_t Spent = 0;
    int Windows = 0;                   // that he has never seen before
    std::vector<std::string> Steps{};  // of the story, by their titles
  };

  /// The lines that follow happen in another place.
  void Arrive(const std::string& place);
  void Enter(const std::string& dungeon, int level);
  bool HasBegun() const { return !_dungeons.empty(); }
  /// The dungeon that he was in last.
  Dungeon& Now() { return _dungeons.back(); }

  void Write(const std::string& line);
  /// When he wrote the last line, in seconds.
  float LastLine() const { return _lastLine; }
  /// The same, once for each thing that he meets for the first time.
  void Meet(const std::string& thing, const std::string& line);
  void OpenWindow(const std::string& name);

  /// Told of everything that he meets for the first time, once it is written down.
  std::function<void()> HasNews = [] {};

private:
  static float Minutes();
  /// The longest time without anything new, from the beginning on.
  float LongestWait(float withinMinutes) const;

  std::ofstream _file;
  std::vector<Dungeon> _dungeons;
  float _entered = 0;  // minutes
  float _lastLine = 0;
  std::set<std::string> _known;
  std::vector<float> _news;  // minutes
};

}  // namespace Journey
