#include "world/NPCService.h"

#include "backend/NetworkTypesExtensions.h"
#include "core/container/Service.h"
#include "world/SpawnPoints.h"

namespace Features::World {

using Network::AsEngineVector;

void NPCServiceStub::RemoveNpc(const Units::UnitId& unitId) {
  auto npc = std::ranges::find(_npcs, unitId);
  if (npc != _npcs.end()) _npcs.erase(npc);
}

NPCService::NPCService(const NPCsConfig& npcsConfig, Units::UnitsService& unitsService,
                       const Core::ResourcesService& resourcesService,
                       const Network::Shared::Configs::Hub::HubSpawnConfig& hubSpawnConfig) {
  for (const auto& npc : npcsConfig.Data) {
    const SpawnPoint* point = FindSpawnPoint(hubSpawnConfig, npc.SpawnPointId);
    if (!point) continue;
    unitsService.Spawn(npc.Id, npc.UnitType, AsEngineVector(point->Position), AsEngineVector(point->Rotation),
                       npc.AIConfig);
    Units::UnitReferenceContainer& view = unitsService.GetUnitView(npc.Id);
    view.Agent().AvoidancePriority = 0;  // the hero walks round them
    const Text& animator = unitsService.GetInfo(npc.Id).DefaultAnimatorPath;
    if (!animator.IsNoneOrEmpty())
      view.AnimatorProxy().SetAnimatorController(resourcesService.LoadResource<AnimatorController>(animator.View()));
    AddNpc(npc.Id);
  }
}

}  // namespace Features::World

template struct Core::Service<Features::World::NPCServiceStub>;
template struct Core::Service<Features::World::NPCService>;
