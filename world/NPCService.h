#pragma once
#include "shared/data/configs/HubConfigs.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "units/interaction/INPCService.h"
#include "units/registry/UnitsService.h"

namespace Features::World {

/// Keeps the list of people, and puts nobody up: for scenes to which only quests bring somebody.
class NPCServiceStub : public Player::INPCService {
public:
  const std::vector<Units::UnitId>& NPCs() const override { return _npcs; }
  void AddNpc(const Units::UnitId& unitId) override { _npcs.push_back(unitId); }
  void RemoveNpc(const Units::UnitId& unitId) override;

private:
  std::vector<Units::UnitId> _npcs;
};

/// The people of the hub, each at his place.
class NPCService : public NPCServiceStub {
public:
  using NPCsConfig = Network::Shared::Configs::Generation::Hub::Spawn::NPCs::NPCsConfig;

  NPCService(const NPCsConfig& npcsConfig, Units::UnitsService& unitsService,
             const Core::ResourcesService& resourcesService,
             const Network::Shared::Configs::Hub::HubSpawnConfig& hubSpawnConfig);
};

}  // namespace Features::World
