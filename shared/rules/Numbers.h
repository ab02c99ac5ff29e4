#pragma once

namespace Backend::Shared::Services {

/// The sum, or the number nearest to it.
constexpr int64_t AddSaturated(int64_t a, int64_t b) {
  int64_t sum = 0;
  if (!__builtin_add_overflow(a, b, &sum)) return sum;
  return a < 0 ? std::numeric_limits<int64_t>::min() : std::numeric_limits<int64_t>::max();
}

/// The sum as 32 bits hold it: beyond the largest number it begins again at the smallest.
constexpr int32_t AddWrapped(int32_t a, int32_t b) { return int32_t(uint32_t(a) + uint32_t(b)); }

}  // namespace Backend::Shared::Services
