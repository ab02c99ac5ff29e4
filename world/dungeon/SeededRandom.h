#pragma once

namespace Features::Dungeon {

/// A random number generator (Knuth's subtractive one) whose sequence for a seed is the same on every platform and must
/// never change: dungeons that the player returns to are rebuilt from it.
class SeededRandom {
public:
  explicit SeededRandom(int32_t seed);

  /// In [0, 1).
  double Draw();
  /// In [least, end). Consumes a random number even when only one result is possible.
  int Draw(int least, int end);

private:
  static constexpr int Places = 56;  // of which the first is never used

  std::array<int32_t, Places> _table{};
  int _next = 0;
  int _nextBehind = 21;
};

}  // namespace Features::Dungeon
