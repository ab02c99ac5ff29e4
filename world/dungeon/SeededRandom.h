#pragma once

namespace Features::Dungeon {

/// Draws of which each seed gives the same row everywhere and forever: left dungeons are built again from them. Knuth's
/// subtractive generator.
class SeededRandom {
public:
  explicit SeededRandom(int32_t seed);

  /// In [0, 1).
  double Draw();
  /// In [least, end). Takes a draw also when only one number is possible.
  int Draw(int least, int end);

private:
  static constexpr int Places = 56;  // of which the first is never used

  std::array<int32_t, Places> _table{};
  int _next = 0;
  int _nextBehind = 21;
};

}  // namespace Features::Dungeon
