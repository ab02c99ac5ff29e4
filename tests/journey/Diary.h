#pragma once
#include <fstream>

#include "UnseenGame.h"

namespace Journey {

/// What the player writes down: one line for everything worth telling, with the minute in which it happened.
class Diary {
public:
  explicit Diary(const std::filesystem::path& file) : _file(file) {}

  /// "the cellar": the lines that follow happen there.
  void Arrive(const std::string& place);
  void Write(const std::string& line);
  /// The same, once for each thing that he meets for the first time. Gives whether it was the first time.
  bool Meet(const std::string& thing, const std::string& line);

  /// The longest time without anything new within the first minutes.
  float LongestWait(float withinMinutes) const;

private:
  static float Minutes();

  std::ofstream _file;
  std::set<std::string> _known;
  std::vector<float> _news;  // minutes
};

}  // namespace Journey
