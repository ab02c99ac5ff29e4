#pragma once
#include "core/context/IContextSwitcher.h"
#include "shared/rules/world/DungeonService.h"

namespace Features::Debug {

/// Sends the hero into any dungeon, regardless of his progress.
class DebugDungeon {
public:
  using DungeonsConfig = Network::Shared::Configs::Dungeons::DungeonsConfig;
  using DungeonService = Backend::Shared::Services::DungeonService::DungeonService;

  DebugDungeon(const DungeonsConfig& dungeonsConfig, const DungeonService& dungeonService,
               Core::IContextSwitcher& contextSwitcher);

  /// Generates and opens the dungeon. An unknown id only logs a warning.
  void LoadDungeon(const Text& dungeonId);

private:
  const DungeonsConfig& _dungeonsConfig;
  const DungeonService& _dungeonService;
  Core::IContextSwitcher& _contextSwitcher;
};

}  // namespace Features::Debug
