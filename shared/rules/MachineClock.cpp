/*
 * Reads the current time as DateTime ticks, from the replacement callback if one is set, otherwise
 * from the system clock.
 */
#include "shared/rules/MachineClock.h"

#include <chrono>

namespace Backend::Shared {

namespace {
std::function<DateTime()> replacement;
}

void ReplaceMachineClock(std::function<DateTime()> clock) { replacement = std::move(clock); }

DateTime ReadMachineClock() {
  if (replacement) return replacement();
  using namespace std::chrono;
  auto since1970 = duration_cast<nanoseconds>(system_clock::now().time_since_epoch());
  // One second, 1,000,000,000 ns, becomes 10,000,000 ticks.
  return {DateTime::TicksUntil1970 + since1970.count() / 100};
}

}  // namespace Backend::Shared
