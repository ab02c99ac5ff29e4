/*
 * Fills the generated dungeon with chests once, in the constructor. It walks the main branch and
 * its direct child branches, and skips rooms whose view offers no place for a chest; all chests
 * share one type.
 */
#include "world/dungeon/DungeonChestsService.h"

#include "core/container/Service.h"

namespace Features::Dungeon {

DungeonChestsService::DungeonChestsService(const DungeonGeneratorService& dungeonGeneratorService,
                                           Chests::ChestsService& chestsService) {
  auto fill = [&](const Branch& branch) {
    for (const Room* room : branch.Rooms)
      if (const Transform* place = room->View->Chest())
        chestsService.SpawnChest("TestChest", place->Position(), place->Rotation());
  };
  fill(dungeonGeneratorService.MainBranch());
  std::ranges::for_each(dungeonGeneratorService.MainBranch().ChildBranches, fill);
}

}  // namespace Features::Dungeon

template struct Core::Service<Features::Dungeon::DungeonChestsService>;
