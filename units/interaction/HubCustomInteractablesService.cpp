#include "units/interaction/HubCustomInteractablesService.h"

#include "backend/NetworkTypesExtensions.h"
#include "core/container/Service.h"
#include "engine/base/Log.h"

namespace Features::Player {

using Network::AsEngineVector;
using Network::Shared::Configs::Spawn::SpawnPoint;

HubCustomInteractablesService::HubCustomInteractablesService(CustomInteractablesService& customInteractablesService,
                                                             const HubInteractablesConfig& hubInteractablesConfig,
                                                             const HubSpawnConfig& hubSpawnConfig) {
  for (const auto& interactable : hubInteractablesConfig.Data) {
    auto point = std::ranges::find(hubSpawnConfig.SpawnPoints, interactable.SpawnPointId, &SpawnPoint::Id);
    if (point != hubSpawnConfig.SpawnPoints.end())
      customInteractablesService.Add(interactable.Id, interactable.Type, AsEngineVector(point->Position),
                                     FromEuler(AsEngineVector(point->Rotation)));
    else
      Log::Error("{} is left out: the town has no place {}", interactable.Id, interactable.SpawnPointId);
  }
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::HubCustomInteractablesService>;
