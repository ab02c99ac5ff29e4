#pragma once
#include "core/resources/ResourcesService.h"
#include "world/map/MinimapData.h"

namespace Features::Arena {

/// The map of the arena.
class ArenaMapService : public Minimap::DrawnMapService {
public:
  explicit ArenaMapService(const ResourcesService& resourcesService);
};

}  // namespace Features::Arena
