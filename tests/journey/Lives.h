#pragma once
#include "Player.h"

namespace Journey {

/// Lets the player live many short lives: each is a process that is killed without a warning, while it starts, plays or
/// saves. What the profile was at every moment stands in memory that outlives them, so the next life can tell how much
/// the disk has forgotten.
class Lives {
public:
  Lives(const std::filesystem::path& folder, uint64_t seed);
  ~Lives();
  Lives(const Lives&) = delete;
  Lives& operator=(const Lives&) = delete;

  /// Gives whether all of them went on where the one before was, at most a frame poorer.
  bool Live(int count);

private:
  struct Memory;
  /// One life, which ends by itself only when the story does or the player is stuck.
  Player::Outcome Play(int life);
  /// Compares what the disk has kept with what the last life had.
  void Remember(int life);

  std::filesystem::path _folder;
  uint64_t _seed;
  Memory& _memory;
};

}  // namespace Journey
