#pragma once
#include "Player.h"

namespace Journey {

/// Crash test for saving: each "life" is a process that is killed without warning while it starts, plays or saves. The
/// profile's history is kept in shared memory, so the next life can tell how much the save has lost.
class Lives {
public:
  Lives(const std::filesystem::path& folder, uint64_t seed);
  ~Lives();
  Lives(const Lives&) = delete;
  Lives& operator=(const Lives&) = delete;

  /// Returns whether every life resumed where the previous one was, losing at most a frame.
  bool Live(int count);

private:
  struct Memory;
  /// One life, which ends by itself only when the story does or the player is stuck.
  Player::Outcome Play(int life);
  /// Compares the saved profile with the previous life's history.
  void Remember(int life);

  std::filesystem::path _folder;
  uint64_t _seed;
  Memory& _memory;
};

}  // namespace Journey
