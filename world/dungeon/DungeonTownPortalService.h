#pragma once
#include "backend/IBackendService.h"
#include "core/context/IContextSwitcher.h"
#include "shared/rules/world/TownPortalService.h"
#include "ui/notifications/NotificationsService.h"
#include "units/teams/TeamsService.h"
#include "world/dungeon/DungeonEnemySpawnService.h"
#include "world/map/MinimapExplorationService.h"
#include "world/portals/PortalsService.h"
#include "world/portals/TownPortalService.h"

namespace Features::Dungeon {

/// Opens a town portal in front of the hero. Using it stores the dungeon's state in the rules, and the hub's portal
/// leads back. On return, this service also restores the explored areas of the map.
class DungeonTownPortalService : public TownPortal::TownPortalService {
public:
  using SharedTownPortalService = Backend::Shared::Services::TownPortal::TownPortalService;

  DungeonTownPortalService(const SharedTownPortalService& townPortalSharedService,
                           Network::IBackendService& backendService, const Units::UnitsService& unitsService,
                           const Player::HeroUnitSelectionService& heroUnitSelectionService,
                           IContextSwitcher& contextSwitcher, const CurrentDungeonConfig& currentDungeonConfig,
                           const DungeonGeneratorService& dungeonGeneratorService,
                           const Teams::TeamsService& teamsService,
                           const DungeonEnemySpawnService& dungeonEnemySpawnService,
                           Portals::PortalsService& portalsService,
                           Minimap::MinimapExplorationService& minimapExplorationService,
                           Notifications::NotificationsService& notificationsService);

  /// Returns false when a portal is already open near the hero, which a notification tells him, when there is no ground
  /// near him, or when he is dead.
  bool TryOpenTownPortal() override;

private:
  void GoHome(Vector3 portal);
  Backend::Shared::Operations::TownPortalEnteredOperation TakeSnapshot(Vector3 portal) const;

  const SharedTownPortalService& _townPortalSharedService;
  Network::IBackendService& _backendService;
  const Units::UnitsService& _unitsService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  IContextSwitcher& _contextSwitcher;
  const DungeonGeneratorService& _dungeonGeneratorService;
  const Teams::TeamsService& _teamsService;
  const DungeonEnemySpawnService& _dungeonEnemySpawnService;
  Portals::PortalsService& _portalsService;
  Minimap::MinimapExplorationService& _minimapExplorationService;
  Notifications::NotificationsService& _notificationsService;
  std::vector<Vector3> _portals;  // the positions of those that scrolls have opened
};

}  // namespace Features::Dungeon
