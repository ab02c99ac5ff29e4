#include "hub/HubMapService.h"

#include "core/container/Service.h"

namespace Features::Hub {

HubMapService::HubMapService(const ResourcesService& resourcesService)
    : DrawnMapService(resourcesService.NeedResource<Minimap::MinimapData>("Textures/Rendered/Minimap/hubMinimap")) {}

}  // namespace Features::Hub

template struct Core::Service<Features::Hub::HubMapService>;
