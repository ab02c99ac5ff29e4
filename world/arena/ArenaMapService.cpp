#include "world/arena/ArenaMapService.h"

#include "core/container/Service.h"

namespace Features::Arena {

ArenaMapService::ArenaMapService(const ResourcesService& resourcesService)
    : DrawnMapService(resourcesService.NeedResource<Minimap::MinimapData>("Textures/Rendered/Minimap/arenaMinimap")) {}

}  // namespace Features::Arena

template struct Core::Service<Features::Arena::ArenaMapService>;
