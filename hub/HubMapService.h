#pragma once
#include "core/resources/ResourcesService.h"
#include "world/map/MinimapData.h"

namespace Features::Hub {

/// The map of the town.
class HubMapService : public Minimap::DrawnMapService {
public:
  explicit HubMapService(const ResourcesService& resourcesService);
};

}  // namespace Features::Hub
