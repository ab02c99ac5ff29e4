#pragma once
#include "core/context/IContextSwitcher.h"
#include "shared/rules/world/DungeonService.h"

namespace Features::Dungeon {

/// Opens the dungeon that comes next in the player's journey, or the level of a boss. Its rooms are new ones.
void EnterNextDungeon(IContextSwitcher& contextSwitcher,
                      const Backend::Shared::Services::DungeonService::DungeonService& dungeonService);

}  // namespace Features::Dungeon
