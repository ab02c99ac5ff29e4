#pragma once
#include "units/interaction/INPCService.h"

namespace Features::World {

/// Holds the list of NPCs but spawns none: for scenes whose only NPCs come from quests.
class NPCServiceStub : public Player::INPCService {
public:
  const std::vector<Units::UnitId>& NPCs() const override { return _npcs; }
  void AddNpc(const Units::UnitId& unitId) override { _npcs.push_back(unitId); }
  void RemoveNpc(const Units::UnitId& unitId) override;

private:
  std::vector<Units::UnitId> _npcs;
};

}  // namespace Features::World
