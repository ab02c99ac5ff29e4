#pragma once
#include <fstream>

#include "UnseenGame.h"

namespace Journey {

/// The bot's log: one line per notable event, with its minute, and at the end a table of the dungeons, for comparison
/// with docs/balance.md.
class Diary {
public:
  /// Appends to the file if it exists.
  explicit Diary(const std::filesystem::path& file) : _file(file, std::ios::app) {}
  /// Writes the table.
  ~Diary();

  /// One dungeon with all tries that it took, and the visits to town between and after them.
  struct Dungeon {
    std::string Name;
    int Level = 0;  // when he entered first
    int Tries = 0;
    float Minutes = 0;
    float LowestHealth = 1;  // fraction
    int Potions = 0;
    int64_t Earned = 0;  // coins
    int64_t Spent = 0;
    int Windows = 0;                   // opened for the first time
    std::vector<std::string> Steps{};  // of the story, by their titles
  };

  /// Starts the lines of another location.
  void Arrive(const std::string& place);
  void Enter(const std::string& dungeon, int level);
  bool HasBegun() const { return !_dungeons.empty(); }
  /// The dungeon that he was in last.
  Dungeon& Now() { return _dungeons.back(); }

  void Write(const std::string& line);
  /// When he wrote the last line, in seconds.
  float LastLine() const { return _lastLine; }
  /// Writes the line only the first time that he meets `thing`.
  void Meet(const std::string& thing, const std::string& line);
  void OpenWindow(const std::string& name);

  /// Called after each first encounter has been written.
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
