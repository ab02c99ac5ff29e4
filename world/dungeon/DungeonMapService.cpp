#include "world/dungeon/DungeonMapService.h"

#include "core/container/Service.h"

namespace Features::Dungeon {

DungeonMapService::DungeonMapService(const DungeonGeneratorService& dungeonGeneratorService) {
  constexpr float Padding = 10;  // metres around the rooms
  for (const Room& room : dungeonGeneratorService.DungeonRooms())
    _bounds = _bounds.Joined(room.View->MainRenderer().WorldBounds());
  _bounds.Extents += Padding;
  _bounds.Extents.x = _bounds.Extents.z = std::max(_bounds.Extents.x, _bounds.Extents.z);
}

}  // namespace Features::Dungeon

template struct Core::Service<Features::Dungeon::DungeonMapService>;
