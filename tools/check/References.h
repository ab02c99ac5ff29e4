#pragma once
#include "Content.h"

namespace ContentCheck {

/// Follows every reference of the documents: to units, items, skills, AI settings, spawn points, quests, texts and
/// files. No two records of a list may have the same id.
void CheckReferences(const Content& content, Problems& problems);

}  // namespace ContentCheck
