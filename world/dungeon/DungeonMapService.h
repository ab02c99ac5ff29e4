#pragma once
#include "world/dungeon/DungeonGeneratorService.h"
#include "world/map/MinimapService.h"

namespace Features::Dungeon {

/// The ground that the map of a dungeon covers: a square round all its rooms.
class DungeonMapService : public Minimap::IMapService {
public:
  explicit DungeonMapService(const DungeonGeneratorService& dungeonGeneratorService);

  const Engine::Bounds& Bounds() const override { return _bounds; }
  const Texture& Minimap() const override { return _minimap; }

private:
  Engine::Bounds _bounds;
  Texture _minimap;
};

/// Renders the minimap of a new dungeon from its navigation mesh.
class DungeonMinimapRenderService {
public:
  explicit DungeonMinimapRenderService(Minimap::MinimapService& minimapService);
};

}  // namespace Features::Dungeon
