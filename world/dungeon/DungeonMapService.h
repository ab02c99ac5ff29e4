#pragma once
#include "world/dungeon/DungeonGeneratorService.h"
#include "world/map/IMapService.h"

namespace Features::Dungeon {

/// The map of a dungeon: a square round all its rooms. Its picture is drawn when the scene opens, see
/// DungeonMinimapRenderService.
class DungeonMapService : public Minimap::IMapService {
public:
  explicit DungeonMapService(const DungeonGeneratorService& dungeonGeneratorService);

  const Engine::Bounds& Bounds() const override { return _bounds; }
  const Texture& Minimap() const override { return _minimap; }

private:
  Engine::Bounds _bounds;
  Texture _minimap;
};

}  // namespace Features::Dungeon
