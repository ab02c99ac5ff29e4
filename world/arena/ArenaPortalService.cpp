#include "world/arena/ArenaPortalService.h"

#include "core/container/Service.h"
#include "core/context/HubParameters.h"

namespace Features::Arena {

using namespace Backend::Shared;

ArenaPortalService::ArenaPortalService(ArenaEnemySpawnService& arenaEnemySpawnService,
                                       const ArenaLootGenerationService& arenaLootGenerationService,
                                       Network::IBackendService& backendService,
                                       const Player::HeroUnitSelectionService& heroUnitSelectionService,
                                       Core::IContextSwitcher& contextSwitcher, Chests::ChestsService& chestsService,
                                       const ArenaModeService& arenaModeService,
                                       Portals::PortalsService& portalsService)
    : _arenaLootGenerationService(arenaLootGenerationService),
      _backendService(backendService),
      _heroUnitSelectionService(heroUnitSelectionService),
      _contextSwitcher(contextSwitcher),
      _chestsService(chestsService),
      _arenaModeService(arenaModeService),
      _portalsService(portalsService) {
  arenaEnemySpawnService.AllEnemiesDied.Subscribe(_subscriptions, this, &ArenaPortalService::SpawnChest);
  if (arenaEnemySpawnService.IsWaveOver()) SpawnChest({0, 0, 2});  // an empty wave: in front of the hero
}

void ArenaPortalService::SpawnChest(Vector3 position) {
  auto hero = _heroUnitSelectionService.Hero();
  Vector3 toHero = hero ? OnGround(hero->Position() - position) : Vector3(0);
  Quaternion rotation = IsZero(toHero) ? NoRotation : LookRotation(toHero);
  _chestsService.SpawnChest(_arenaModeService.Config().ChestType, position, rotation, [this] {
    _portalsService.SpawnPortal("RedPortal", Vector3(0), NoRotation, [this] { Complete(); });
  });
}

void ArenaPortalService::Complete() {
  _backendService.SendRequest<Response::VoidResponse>(
      Request::AddLeaderboardPointsRequest{_arenaLootGenerationService.GatheredPoints()}, _subscriptions,
      [](const Response::VoidResponse&, Response::ResponseCode, const Text&) {});
  _backendService.ProcessSharedOperation(Operations::CompleteArenaOperation());
  _contextSwitcher.SwitchContext(
      Core::ContextType::Hub,
      Core::ContextParameters().Append(Core::HubSpawnParameters{"Arena"}).Append(Core::HubLoadParameters::Arena));
}

}  // namespace Features::Arena

template struct Core::Service<Features::Arena::ArenaPortalService>;
