#include "hub/HubDefaultMarkersService.h"

#include "core/container/Service.h"
#include "engine/base/Log.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Hub {

HubDefaultMarkersService::HubDefaultMarkersService(Minimap::MinimapService& minimapService,
                                                   const DefaultHubMarkersConfig& config,
                                                   const MinimapMarkersConfig& minimapMarkersConfig) {
  const auto& types = minimapMarkersConfig.Data;
  for (const auto& marker : config.Data) {
    auto type = std::ranges::find(types, marker.Type, [](auto& entry) { return entry.Type; });
    if (type == types.end()) {
      Log::Error("The map has no sign for {}", marker.Type);
      continue;
    }
    SceneObject& place = SceneObject::Make(fmt::format("Marker {}", marker.Type));
    place.GetTransform().SetPosition(Network::AsEngineVector(marker.Position));
    minimapService.AddMarker(place.GetTransform(), marker.Type, type->IconPath);
  }
}

}  // namespace Features::Hub

template struct Core::Service<Features::Hub::HubDefaultMarkersService>;
