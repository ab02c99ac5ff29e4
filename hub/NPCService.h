/*
 * Everything happens on construction: NPCs with a known spawn point are spawned one after another,
 * then seated and added, and one whose spawn throws is passed over.
 */
#pragma once
#include "shared/data/configs/HubConfigs.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "units/registry/UnitsService.h"
#include "world/spawn/NPCServiceStub.h"

namespace Features::Hub {

/// Spawns the hub's NPCs at their spawn points.
class NPCService : public World::NPCServiceStub {
public:
  using NPCsConfig = Network::Shared::Configs::Generation::Hub::Spawn::NPCs::NPCsConfig;

  NPCService(const NPCsConfig& npcsConfig, Units::UnitsService& unitsService,
             const Network::Shared::Configs::Hub::HubSpawnConfig& hubSpawnConfig);

private:
  static void Seat(Units::UnitReferenceContainer& view, Vector3 place);
};

}  // namespace Features::Hub
