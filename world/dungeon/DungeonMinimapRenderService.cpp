/*
 * Does all its work on construction: it renders the minimap service's world bounds into a picture
 * and returns that to the same service.
 */
#include "world/dungeon/DungeonMinimapRenderService.h"

#include "core/container/Service.h"
#include "world/map/MinimapPicture.h"

namespace Features::Dungeon {

DungeonMinimapRenderService::DungeonMinimapRenderService(Minimap::MinimapService& minimapService) {
  minimapService.ChangeMinimap(Minimap::RenderMinimap(minimapService.WorldBounds(), 512));
}

}  // namespace Features::Dungeon

template struct Core::Service<Features::Dungeon::DungeonMinimapRenderService>;
