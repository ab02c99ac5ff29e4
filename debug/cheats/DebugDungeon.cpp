/*
 * Switches the game to a dungeon's context by the dungeon's id. The id is first looked up in the
 * configuration, then handed over together with the context that DungeonService returns for it.
 */
#include "debug/cheats/DebugDungeon.h"

#include "core/container/Service.h"
#include "core/context/CurrentDungeonConfig.h"

namespace Features::Debug {

DebugDungeon::DebugDungeon(const DungeonsConfig& dungeonsConfig, const DungeonService& dungeonService,
                           Core::IContextSwitcher& contextSwitcher)
    : _dungeonsConfig(dungeonsConfig), _dungeonService(dungeonService), _contextSwitcher(contextSwitcher) {}

void DebugDungeon::LoadDungeon(const Text& dungeonId) {
  using Network::Shared::Configs::Dungeons::DungeonConfig;
  const auto& dungeons = _dungeonsConfig.Configs;
  // Checked before anything is switched, so a mistyped id leaves the current context running.
  if (std::ranges::find(dungeons, dungeonId, &DungeonConfig::Id) == dungeons.end())
    return Log::Warn("There is no dungeon \"{}\"", dungeonId);
  Core::ContextParameters parameters;
  // Tells the new context which dungeon it was opened for.
  parameters.Append(Core::CurrentDungeonConfig{.Id = dungeonId});
  _contextSwitcher.SwitchContext(_dungeonService.GetDungeonContext(dungeonId), std::move(parameters));
}

}  // namespace Features::Debug

template struct Core::Service<Features::Debug::DebugDungeon>;
