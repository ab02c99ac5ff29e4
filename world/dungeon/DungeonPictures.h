#pragma once

namespace Features::Dungeon {

/// Prepares a view of each dungeon from above, "Dungeon.mine_4". The seed of the picture is that of the dungeon. Called
/// once at the start of the program.
void AddDungeonPictures();

}  // namespace Features::Dungeon
