#pragma once
#include "Content.h"

namespace ContentCheck {

/// Follows every reference of the documents: to units, items, skills, minds, places, quests, texts and files. No two
/// records of a list may bear one name.
void CheckReferences(const Content& content, Problems& problems);

}  // namespace ContentCheck
