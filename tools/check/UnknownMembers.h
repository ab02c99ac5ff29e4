#pragma once
#include "Content.h"
#include "engine/base/Json.h"
#include "engine/base/ValueType.h"

namespace ContentCheck {

/// Finds JSON members that the record doesn't have, and duplicates. The game ignores them, so a misspelt one would
/// silently change nothing.
void FindUnknownMembers(const ValueType& type, Json json, const std::string& place, Problems& problems);

}  // namespace ContentCheck
