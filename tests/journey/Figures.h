#pragma once
#include <fstream>

#include "Standstills.h"
#include "UnseenGame.h"

namespace Journey {

/// How fast the game runs on the machine that it is played on: how long its frames take in each world, and how long a
/// world takes to open. Every fourth frame is drawn, so that a journey doesn't take longer than it does for a player.
class Figures {
public:
  explicit Figures(const std::filesystem::path& file) : _file(file) {}
  /// Writes the table.
  ~Figures();

  /// Runs one frame and notes how long it took. A world that isn't open yet gets the time that it would have on a
  /// screen.
  void RunFrame(const std::function<bool()>& isWorldOpen);

private:
  struct World {
    std::vector<double> Drawn;  // milliseconds
    double LongestOpening = 0;
    double Longest = 0;  // also of the frames that were not drawn, without what the machine stood still
  };
  void WriteLine(const std::string& line);

  std::ofstream _file;
  Standstills _standstills;
  std::map<std::string, World> _worlds;
  size_t _frames = 0;
  std::optional<double> _openingSince;
};

}  // namespace Journey
