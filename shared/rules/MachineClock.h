#pragma once
#include "shared/rules/DateTime.h"

namespace Backend::Shared {

/// What the clock of this machine shows. Rules are told the time instead, so that they come to the same everywhere.
DateTime ReadMachineClock();

}  // namespace Backend::Shared
