/*
 * Asks the rules for the next dungeon and switches to the context they name for it, passing on
 * only the id, so the configuration's other fields keep their defaults.
 */
#include "world/dungeon/NextDungeon.h"

#include "core/context/CurrentDungeonConfig.h"

namespace Features::Dungeon {

void EnterNextDungeon(IContextSwitcher& contextSwitcher,
                      const Backend::Shared::Services::DungeonService::DungeonService& dungeonService) {
  const Text& next = dungeonService.NextDungeon();
  contextSwitcher.SwitchContext(dungeonService.GetDungeonContext(next),
                                ContextParameters().Append(CurrentDungeonConfig{.Id = next}));
}

}  // namespace Features::Dungeon
