#pragma once
#include "world/chests/ChestsService.h"
#include "world/dungeon/DungeonGeneratorService.h"

namespace Features::Dungeon {

/// Puts a chest into every room that has a place for one.
class DungeonChestsService {
public:
  DungeonChestsService(const DungeonGeneratorService& dungeonGeneratorService, Chests::ChestsService& chestsService);
};

}  // namespace Features::Dungeon
