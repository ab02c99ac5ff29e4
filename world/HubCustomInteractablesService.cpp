#include "world/HubCustomInteractablesService.h"

#include "backend/NetworkTypesExtensions.h"
#include "core/container/Service.h"
#include "world/SpawnPoints.h"

namespace Features::World {

using Network::AsEngineVector;

HubCustomInteractablesService::HubCustomInteractablesService(
    Player::CustomInteractablesService& customInteractablesService,
    const Network::Shared::Configs::Interactions::HubInteractablesConfig& interactables,
    const Network::Shared::Configs::Hub::HubSpawnConfig& hubSpawnConfig) {
  for (const auto& [id, type, place] : interactables.Data)
    if (const SpawnPoint* point = FindSpawnPoint(hubSpawnConfig, place))
      customInteractablesService.Add(id, type, AsEngineVector(point->Position),
                                     FromEuler(AsEngineVector(point->Rotation)));
}

}  // namespace Features::World

template struct Core::Service<Features::World::HubCustomInteractablesService>;
