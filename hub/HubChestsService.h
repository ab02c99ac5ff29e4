#pragma once
#include "shared/data/configs/HubConfigs.h"
#include "world/chests/ChestsService.h"

namespace Features::Hub {

/// The chests of the town. They are full again on each visit.
class HubChestsService {
public:
  HubChestsService(const Network::Shared::Configs::Hub::HubChestsConfig& hubChestsConfig,
                   Chests::ChestsService& chestsService);
};

}  // namespace Features::Hub
