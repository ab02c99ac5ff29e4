/*
 * Placing the hero is part of construction: once the base service is built, a spawn point is
 * looked up in the hub config, and its position and rotation go to SpawnPlayer as engine vectors.
 */
#include "hub/HubPlayerSpawnService.h"

#include "core/container/Service.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "world/spawn/SpawnPoints.h"

namespace Features::Hub {

using Network::AsEngineVector;

HubPlayerSpawnService::HubPlayerSpawnService(const PlayerConfig& playerConfig, Units::UnitsService& unitsService,
                                             const Core::ResourcesService& resourcesService,
                                             const Core::HubSpawnParameters& hubSpawnParameters,
                                             const Network::Shared::Configs::Hub::HubSpawnConfig& hubSpawnConfig)
    : PlayerSpawnService(playerConfig, unitsService, resourcesService) {
  const World::SpawnPoint* point = nullptr;
  if (!hubSpawnParameters.SpawnType.empty())
    point = World::FindSpawnPoint(hubSpawnConfig, hubSpawnParameters.SpawnType);
  // Also reached when a type was asked for but not found, so an unknown name leads to the default
  // point and not to the exception below.
  if (!point) point = World::FindSpawnPoint(hubSpawnConfig, playerConfig.DefaultSpawnPoint);
  if (!point) throw std::runtime_error("the hub has no place for the hero");
  SpawnPlayer(AsEngineVector(point->Position), AsEngineVector(point->Rotation));
}

}  // namespace Features::Hub

template struct Core::Service<Features::Hub::HubPlayerSpawnService>;
