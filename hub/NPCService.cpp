#include "hub/NPCService.h"

#include "core/container/Service.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "world/spawn/SpawnPoints.h"

namespace Features::Hub {

using Network::AsEngineVector;

NPCService::NPCService(const NPCsConfig& npcsConfig, Units::UnitsService& unitsService,
                       const Network::Shared::Configs::Hub::HubSpawnConfig& hubSpawnConfig) {
  for (const auto& npc : npcsConfig.Data) {
    const World::SpawnPoint* point = World::FindSpawnPoint(hubSpawnConfig, npc.SpawnPointId);
    if (!point) continue;
    unitsService.Spawn(npc.Id, npc.UnitType, AsEngineVector(point->Position), AsEngineVector(point->Rotation),
                       npc.AIConfig);
    unitsService.GetUnitView(npc.Id).Agent().AvoidancePriority = 0;  // the hero walks round them
    AddNpc(npc.Id);
  }
}

}  // namespace Features::Hub

template struct Core::Service<Features::Hub::NPCService>;
