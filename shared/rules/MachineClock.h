#pragma once
#include "shared/rules/DateTime.h"

namespace Backend::Shared {

/// The system clock. Rules never read it: they get the time as a parameter, so that they are deterministic.
DateTime ReadMachineClock();

/// Lets a test choose the date: ReadMachineClock returns what this callback does. Null restores the machine's clock.
void ReplaceMachineClock(std::function<DateTime()> clock);

}  // namespace Backend::Shared
