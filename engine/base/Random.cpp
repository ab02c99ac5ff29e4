/*
 * Draws everything from one shared generator, randomly seeded at first use, so each extra draw
 * shifts all results after it.
 */
#include "engine/base/Random.h"

#include <random>

namespace Engine {
namespace {

std::mt19937_64& Generator() {
  static std::mt19937_64 generator{std::random_device{}()};
  return generator;
}

/// In [0, 1], the same on every machine: the standard library's distributions are not.
double Share() { return static_cast<double>(Generator()() >> 11) / 9007199254740991.0; }

}  // namespace

void Random::Seed(uint64_t seed) { Generator().seed(seed); }

float Random::Range(float least, float most) { return static_cast<float>(least + (most - least) * Share()); }

int Random::Range(int least, int end) {
  if (end <= least) return least;
  // Widened to 64 bits because the difference can overflow an int. For 3 and 6 the count is 3,
  // giving 3, 4 or 5.
  uint64_t count = static_cast<uint64_t>(static_cast<int64_t>(end) - least);
  return static_cast<int>(least + static_cast<int64_t>(Generator()() % count));
}

Vector2 Random::InsideUnitCircle() {
  // The square root spreads points evenly by area: a share of 0.25 gives distance 0.5, which
  // encloses a quarter of the circle.
  double distance = std::sqrt(Share()), angle = Share() * 2 * 3.14159265358979;
  return {distance * std::cos(angle), distance * std::sin(angle)};
}

Quaternion Random::Rotation() {
  double u = Share(), a = Share() * 2 * 3.14159265358979, b = Share() * 2 * 3.14159265358979;
  // The squares of p and q add up to 1, so the quaternion has unit length.
  double p = std::sqrt(1 - u), q = std::sqrt(u);
  return Quaternion(q * std::cos(b), p * std::sin(a), p * std::cos(a), q * std::sin(b));
}

std::string Random::Guid() {
  // Sets the version digit 4 and the variant bits 10.
  uint64_t high = (Generator()() & ~0xf000ull) | 0x4000, low = (Generator()() & ~(3ull << 62)) | (2ull << 62);
  return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:012x}", high >> 32, high >> 16 & 0xffff, high & 0xffff, low >> 48,
                     low & 0xffffffffffffull);
}

}  // namespace Engine
