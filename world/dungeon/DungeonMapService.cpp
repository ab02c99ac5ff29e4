/*
 * Works out the area of the dungeon map from the placed rooms, and separately has a minimap
 * rendered and handed to the minimap service. Both happen once, in the constructors.
 */
#include "world/dungeon/DungeonMapService.h"

#include "core/container/Service.h"
#include "world/map/MinimapPicture.h"

namespace Features::Dungeon {

DungeonMapService::DungeonMapService(const DungeonGeneratorService& dungeonGeneratorService) {
  constexpr float Padding = 10;  // metres around the rooms
  for (const Room& room : dungeonGeneratorService.DungeonRooms())
    _bounds = _bounds.Joined(room.View->MainRenderer().WorldBounds());
  _bounds.Extents += Padding;
  // The larger horizontal extent is used for both axes: 40 and 25 become 50 and 35 with the
  // padding, then 50 and 50. The height keeps its own value.
  _bounds.Extents.x = _bounds.Extents.z = std::max(_bounds.Extents.x, _bounds.Extents.z);
}

DungeonMinimapRenderService::DungeonMinimapRenderService(Minimap::MinimapService& minimapService) {
  minimapService.ChangeMinimap(Minimap::RenderMinimap(minimapService.WorldBounds(), 512));
}

}  // namespace Features::Dungeon

template struct Core::Service<Features::Dungeon::DungeonMapService>;
template struct Core::Service<Features::Dungeon::DungeonMinimapRenderService>;
