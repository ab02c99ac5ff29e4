#pragma once
#include "Content.h"
#include "engine/base/Json.h"
#include "engine/base/ValueType.h"

namespace ContentCheck {

/// Finds members that no record has, and those that stand there twice. The game ignores them, so a misspelt one would
/// silently change nothing.
void FindUnknownMembers(const ValueType& type, Json json, const std::string& place, Problems& problems);

}  // namespace ContentCheck
