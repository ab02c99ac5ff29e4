#pragma once
#include "shared/data/configs/InterfaceConfigs.h"
#include "world/map/MinimapService.h"

namespace Features::Hub {

/// Adds the town's permanent minimap markers: the gates, the merchant, the board.
class HubDefaultMarkersService {
public:
  using DefaultHubMarkersConfig = Network::Shared::Configs::Markers::DefaultHubMarkersConfig;
  using MinimapMarkersConfig = Network::Shared::Configs::Markers::MinimapMarkersConfig;

  HubDefaultMarkersService(Minimap::MinimapService& minimapService, const DefaultHubMarkersConfig& config,
                           const MinimapMarkersConfig& minimapMarkersConfig);
};

}  // namespace Features::Hub
