#include "world/spawn/NPCServiceStub.h"

#include "core/container/Service.h"

namespace Features::World {

void NPCServiceStub::RemoveNpc(const Units::UnitId& unitId) {
  auto npc = std::ranges::find(_npcs, unitId);
  if (npc != _npcs.end()) _npcs.erase(npc);
}

}  // namespace Features::World

template struct Core::Service<Features::World::NPCServiceStub>;
