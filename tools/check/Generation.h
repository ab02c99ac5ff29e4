#pragma once
#include "Content.h"

namespace ContentCheck {

/// Runs every random generator of the rules for a hero of every level from 1 to 60: equipment of each subtype and
/// rarity, the loot of all enemies and chests, daily quests, and the pages of the shops.
void CheckGeneration(const Content& content, Problems& problems);

}  // namespace ContentCheck
