#pragma once

namespace Features::Dungeon {

/// Registers a top-down picture of each dungeon, such as "Dungeon.mine_4". The picture's seed is used as the dungeon's.
void AddDungeonPictures();

}  // namespace Features::Dungeon
