#pragma once
#include "world/map/MinimapService.h"

namespace Features::Dungeon {

/// Draws the map of a new dungeon from its walkable ground.
class DungeonMinimapRenderService {
public:
  explicit DungeonMinimapRenderService(Minimap::MinimapService& minimapService);
};

}  // namespace Features::Dungeon
