#pragma once
#include "shared/rules/Numbers.h"

namespace Backend::Shared {

/// A point in time, in ticks of 100 nanoseconds since the beginning of the year 1, UTC.
struct DateTime {
  static constexpr int64_t TicksPerSecond = 10'000'000;
  static constexpr int64_t TicksUntil1970 = 621'355'968'000'000'000;

  int64_t Ticks = 0;

  DateTime AddSeconds(int64_t seconds) const {
    constexpr int64_t Most = std::numeric_limits<int64_t>::max() / TicksPerSecond;
    return {AddSaturated(Ticks, std::clamp(seconds, -Most, Most) * TicksPerSecond)};
  }

  friend auto operator<=>(const DateTime&, const DateTime&) = default;
};

}  // namespace Backend::Shared
