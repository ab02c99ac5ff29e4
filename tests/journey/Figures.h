#pragma once
#include <fstream>

#include "Standstills.h"
#include "UnseenGame.h"

namespace Journey {

/// Performance figures on this machine: the frame times in each scene, and how long each takes to load. Only every
/// fourth frame is rendered, so that a journey doesn't take longer than it does for a player.
class Figures {
public:
  explicit Figures(const std::filesystem::path& file) : _file(file) {}
  /// Writes the table.
  ~Figures();

  /// Runs one frame and records its duration. While a scene is loading, frames are paced as they would be on a screen.
  void RunFrame(const std::function<bool()>& isWorldOpen);

private:
  struct World {
    std::vector<double> Drawn;  // milliseconds
    double LongestOpening = 0;
    double Longest = 0;  // including unrendered frames, minus the machine's stalls
  };
  void WriteLine(const std::string& line);

  std::ofstream _file;
  Standstills _standstills;
  std::map<std::string, World> _worlds;
  size_t _frames = 0;
  std::optional<double> _openingSince;
};

}  // namespace Journey
