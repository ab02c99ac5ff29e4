#include "hub/NPCService.h"

#include "core/container/Service.h"
#include "engine/base/Guard.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "world/spawn/SpawnPoints.h"

namespace Features::Hub {

using Network::AsEngineVector;

NPCService::NPCService(const NPCsConfig& npcsConfig, Units::UnitsService& unitsService,
                       const Network::Shared::Configs::Hub::HubSpawnConfig& hubSpawnConfig) {
  for (const auto& npc : npcsConfig.Data) {
    const World::SpawnPoint* point = World::FindSpawnPoint(hubSpawnConfig, npc.SpawnPointId);
    if (!point) continue;
    // An NPC whose spawn throws must not keep the town from loading.
    Guard(fmt::format("The townsman {}", npc.Id), [&] {
      unitsService.Spawn(npc.Id, npc.UnitType, AsEngineVector(point->Position), AsEngineVector(point->Rotation),
                         npc.AIConfig);
      Seat(unitsService.GetUnitView(npc.Id), AsEngineVector(point->Position));
      AddNpc(npc.Id);
    });
  }
}

/// Makes other agents avoid the NPC. One whose place is off the navigation mesh, as on a bench, is put there with its
/// agent disabled.
void NPCService::Seat(Units::UnitReferenceContainer& view, Vector3 place) {
  constexpr float LargestMiss = 0.2f;
  view.Agent().AvoidancePriority = 0;
  if (glm::length(OnGround(view.GetTransform().Position() - place)) < LargestMiss) return;
  view.Agent().SetEnabled(false);
  view.GetTransform().SetPosition(place);
}

}  // namespace Features::Hub

template struct Core::Service<Features::Hub::NPCService>;
