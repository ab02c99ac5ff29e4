#include "hub/HubChestsService.h"

#include "core/container/Service.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Hub {

using Network::AsEngineVector;

HubChestsService::HubChestsService(const Network::Shared::Configs::Hub::HubChestsConfig& hubChestsConfig,
                                   Chests::ChestsService& chestsService) {
  for (const auto& chest : hubChestsConfig.Data)
    chestsService.SpawnChest(chest.ChestType, AsEngineVector(chest.Position),
                             FromEuler(AsEngineVector(chest.Rotation)));
}

}  // namespace Features::Hub

template struct Core::Service<Features::Hub::HubChestsService>;
