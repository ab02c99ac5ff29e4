#pragma once
#include "core/context/IContextSwitcher.h"
#include "shared/rules/world/DungeonService.h"

namespace Features::Debug {

/// Sends the hero into any dungeon, wherever he is on his journey.
class DebugDungeon {
public:
  using DungeonsConfig = Network::Shared::Configs::Dungeons::DungeonsConfig;
  using DungeonService = Backend::Shared::Services::DungeonService::DungeonService;

  DebugDungeon(const DungeonsConfig& dungeonsConfig, const DungeonService& dungeonService,
               Core::IContextSwitcher& contextSwitcher);

  /// Builds the dungeon anew. Without one of this name the hero stays where he is.
  void LoadDungeon(const Text& dungeonId);

private:
  const DungeonsConfig& _dungeonsConfig;
  const DungeonService& _dungeonService;
  Core::IContextSwitcher& _contextSwitcher;
};

}  // namespace Features::Debug
