#pragma once
#include "units/interaction/INPCService.h"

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

}  // namespace Features::World
