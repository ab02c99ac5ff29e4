#include "hub/HubCustomInteractablesService.h"

#include "core/container/Service.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "world/spawn/SpawnPoints.h"

namespace Features::Hub {

using Network::AsEngineVector;

HubCustomInteractablesService::HubCustomInteractablesService(
    Player::CustomInteractablesService& customInteractablesService,
    const Network::Shared::Configs::Interactions::HubInteractablesConfig& interactables,
    const Network::Shared::Configs::Hub::HubSpawnConfig& hubSpawnConfig) {
  for (const auto& [id, type, place] : interactables.Data)
    if (const World::SpawnPoint* point = World::FindSpawnPoint(hubSpawnConfig, place))
      customInteractablesService.Add(id, type, AsEngineVector(point->Position),
                                     FromEuler(AsEngineVector(point->Rotation)));
}

}  // namespace Features::Hub

template struct Core::Service<Features::Hub::HubCustomInteractablesService>;
