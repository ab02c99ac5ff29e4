#pragma once
#include "core/context/IContextSwitcher.h"
#include "world/arena/ArenaEnemySpawnService.h"
#include "world/arena/ArenaLootGenerationService.h"
#include "world/chests/ChestsService.h"
#include "world/portals/PortalsService.h"

namespace Features::Arena {

/// After the wave, spawns a chest; opening it spawns the portal home. Using the portal sends the collected stars to the
/// leaderboards.
class ArenaPortalService {
public:
  ArenaPortalService(ArenaEnemySpawnService& arenaEnemySpawnService,
                     const ArenaLootGenerationService& arenaLootGenerationService,
                     Network::IBackendService& backendService,
                     const Player::HeroUnitSelectionService& heroUnitSelectionService,
                     Core::IContextSwitcher& contextSwitcher, Chests::ChestsService& chestsService,
                     const ArenaModeService& arenaModeService, Portals::PortalsService& portalsService);

private:
  void SpawnChest(Vector3 position);
  void Complete();

  const ArenaLootGenerationService& _arenaLootGenerationService;
  Network::IBackendService& _backendService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  Core::IContextSwitcher& _contextSwitcher;
  Chests::ChestsService& _chestsService;
  const ArenaModeService& _arenaModeService;
  Portals::PortalsService& _portalsService;
  Subscriptions _subscriptions;
};

}  // namespace Features::Arena
