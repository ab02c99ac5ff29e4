#pragma once
#include "Content.h"

namespace ContentCheck {

/// Follows every reference of the documents: to units, items, skills, minds, places, quests and texts.
void CheckReferences(const Content& content, Problems& problems);

/// The resource paths that the documents name and that lead to no file, each with the place that wants it
/// first.
std::map<std::string, std::string> FindMissingAssets(const Content& content);

}  // namespace ContentCheck
