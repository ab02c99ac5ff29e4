/*
 * Fills a table of 55 numbers from the seed, mixes it four times, and then draws each number as
 * the difference of two entries, which replaces one of them. Every draw changes the state, so the
 * order and number of draws matter.
 */
#include "world/dungeon/SeededRandom.h"

namespace Features::Dungeon {

namespace {

constexpr int32_t Modulus = std::numeric_limits<int32_t>::max();

/// Subtraction that wraps at 32 bits: most seeds overflow while the table is filled.
int32_t Subtract(int32_t from, int32_t value) {
  return static_cast<int32_t>(static_cast<uint32_t>(from) - static_cast<uint32_t>(value));
}

int32_t SubtractInRange(int32_t from, int32_t value) {
  int32_t difference = Subtract(from, value);
  return difference < 0 ? difference + Modulus : difference;
}

}  // namespace

SeededRandom::SeededRandom(int32_t seed) {
  // The smallest integer has no positive counterpart, hence the special case. Seeds 5 and -5 give
  // the same sequence.
  int32_t value = Subtract(161803398, seed == std::numeric_limits<int32_t>::min() ? Modulus : std::abs(seed));
  int32_t next = 1;
  _table[55] = value;
  for (int i = 1; i < 55; i++) {
    // 21 and 55 share no factor, so places 1 to 54 are each filled once: 21, 42, 8 and so on.
    int place = 21 * i % 55;
    _table[place] = next;
    next = SubtractInRange(value, next);
    value = _table[place];
  }
  for (int round = 0; round < 4; round++)
    for (int i = 1; i < Places; i++) _table[i] = SubtractInRange(_table[i], _table[1 + (i + 30) % 55]);
}

double SeededRandom::Draw() {
  _next = _next % 55 + 1;
  _nextBehind = _nextBehind % 55 + 1;
  int32_t value = Subtract(_table[_next], _table[_nextBehind]);
  // Keeps the result below 1.
  if (value == Modulus) value--;
  if (value < 0) value += Modulus;
  _table[_next] = value;
  return value * (1.0 / Modulus);
}

int SeededRandom::Draw(int least, int end) { return least + static_cast<int>(std::floor(Draw() * (end - least))); }

}  // namespace Features::Dungeon
