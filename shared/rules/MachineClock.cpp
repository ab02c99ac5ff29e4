#include "shared/rules/MachineClock.h"

#include <chrono>

namespace Backend::Shared {

DateTime ReadMachineClock() {
  using namespace std::chrono;
  auto since1970 = duration_cast<nanoseconds>(system_clock::now().time_since_epoch());
  return {DateTime::TicksUntil1970 + since1970.count() / 100};
}

}  // namespace Backend::Shared
