#pragma once
#include "shared/rules/DateTime.h"

namespace Backend::Shared {

/// What the clock of this machine shows. Rules are told the time instead, so that they come to the same everywhere.
DateTime ReadMachineClock();

/// Lets a test choose the date: ReadMachineClock returns what this callback does. Null restores the machine's clock.
void ReplaceMachineClock(std::function<DateTime()> clock);

}  // namespace Backend::Shared
