/*
 * Opens portals out of a dungeon and records the dungeon's state when the hero steps through one.
 * A successful request places a portal on walkable ground and gives it a callback; that callback
 * sends a snapshot to the backend and then switches to the hub. The snapshot combines the seed and
 * id of the dungeon with its living and scheduled enemies, the portal's position and the explored
 * map. On the way back, the constructor reads the explored areas from the dungeon's configuration.
 */
#include "world/dungeon/DungeonTownPortalService.h"

#include "core/container/Service.h"
#include "core/context/HubParameters.h"
#include "engine/navigation/Navigation.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::Dungeon {

using Backend::Shared::Operations::TownPortalEnteredOperation;
using Network::AsNetworkVector;

DungeonTownPortalService::DungeonTownPortalService(
    const SharedTownPortalService& townPortalSharedService, Network::IBackendService& backendService,
    const Units::UnitsService& unitsService, const Player::HeroUnitSelectionService& heroUnitSelectionService,
    IContextSwitcher& contextSwitcher, const CurrentDungeonConfig& currentDungeonConfig,
    const DungeonGeneratorService& dungeonGeneratorService, const Teams::TeamsService& teamsService,
    const DungeonEnemySpawnService& dungeonEnemySpawnService, Portals::PortalsService& portalsService,
    Minimap::MinimapExplorationService& minimapExplorationService,
    Notifications::NotificationsService& notificationsService)
    : _townPortalSharedService(townPortalSharedService),
      _backendService(backendService),
      _unitsService(unitsService),
      _heroUnitSelectionService(heroUnitSelectionService),
      _contextSwitcher(contextSwitcher),
      _dungeonGeneratorService(dungeonGeneratorService),
      _teamsService(teamsService),
      _dungeonEnemySpawnService(dungeonEnemySpawnService),
      _portalsService(portalsService),
      _minimapExplorationService(minimapExplorationService),
      _notificationsService(notificationsService) {
  // Without stored areas the exploration service is left untouched, rather than being given an
  // empty list.
  if (!currentDungeonConfig.ExploredAreas) return;
  std::vector<Vector2Int> areas;
  for (const auto& area : *currentDungeonConfig.ExploredAreas) areas.emplace_back(area.X, area.Y);
  minimapExplorationService.SetExploredAreas(areas);
}

bool DungeonTownPortalService::TryOpenTownPortal() {
  constexpr float Before = 3;  // metres, so that he doesn't stand in it
  auto unit = _heroUnitSelectionService.Hero();
  // These refusals are silent; only the check for a portal nearby plays a sound and shows a
  // notification.
  if (_townPortalSharedService.PortalOpened() || !unit || !unit->IsAlive()) return false;
  const Transform& hero = unit->View.GetTransform();
  // The bag hides the portal that it has just opened, so players try again.
  constexpr float Near = 5;
  if (std::ranges::any_of(_portals, [&](Vector3 portal) { return glm::distance(hero.Position(), portal) <= Near; })) {
    Sounds::PlayInterfaceSound("Sounds/Refuse");
    _notificationsService.ShowNotification("item.town_portal.open");
    return false;
  }
  // Never behind a wall, where he could not reach it.
  if (!Navigation::Nearest(hero.Position(), Before)) return false;
  // The trace ends where the walkable ground does: with a wall 1 metre ahead, the portal stands
  // about 1 metre away instead of 3.
  Vector3 place = Navigation::Trace(hero.Position(), hero.Position() + hero.Forward() * Before).End;
  // At the way out the portal goes behind the hero instead, so that it does not share the exit's
  // place.
  if (_dungeonGeneratorService.IsAtWayOut(place))
    place = Navigation::Trace(hero.Position(), hero.Position() - hero.Forward() * Before).End;
  // Entries are never removed, so a place counts as taken for as long as this service lives.
  _portals.push_back(place);
  // The callback holds this service by pointer, so the service must outlive the portal. The place
  // is copied, as the local is gone by then.
  _portalsService.SpawnPortal("TownPortal", place, FromEuler({}), [this, place] { GoHome(place); });
  return true;
}

void DungeonTownPortalService::GoHome(Vector3 portal) {
  // The snapshot comes before the switch because it reads the units, spawns and map of the dungeon
  // that is still running.
  _backendService.ProcessSharedOperation(TakeSnapshot(portal));
  _contextSwitcher.SwitchContext(
      ContextType::Hub, ContextParameters().Append(HubLoadParameters::Dungeon).Append(HubSpawnParameters{"Default"}));
}

TownPortalEnteredOperation DungeonTownPortalService::TakeSnapshot(Vector3 portal) const {
  const UnitId& hero = _heroUnitSelectionService.SelectedHeroId();
  Teams::TeamId team = _unitsService.GetInfo(hero).TeamId;
  // The position is the portal's and not the hero's, and it is where he reappears. Seed and id are
  // enough to build the same rooms again, so no layout is stored.
  TownPortalEnteredOperation left{.Units = {},
                                  .ScheduledUnits = {},
                                  .Position = AsNetworkVector(portal),
                                  .DungeonSeed = _dungeonGeneratorService.Seed(),
                                  .DungeonId = _dungeonGeneratorService.Config().Id,
                                  .ExploredAreas = {}};
  for (const UnitId& id : _unitsService.Units()) {
    Units::UnitInstance unit = _unitsService.GetUnitInstance(id);
    // Only enemies of the hero's team are kept; the hero, his allies and neutral units are left
    // out.
    if (id == hero || _teamsService.GetRelationType(team, unit.Data.TeamId) != Teams::RelationType::Enemy) continue;
    left.Units.push_back({.UnitId = id,
                          .UnitTypeId = unit.Data.UnitType,
                          .AIType = _unitsService.GetUnitAIType(id),
                          .Position = AsNetworkVector(unit.Position()),
                          .Health = Round(unit.RuntimeStats[Units::RuntimeStatId::Health].Value())});
  }
  // Scheduled spawns go into a list of their own and, unlike the living enemies, carry no health.
  for (const auto& spawn : _dungeonEnemySpawnService.ScheduledSpawns())
    left.ScheduledUnits.push_back({spawn.Id, spawn.UnitType, spawn.AIType, AsNetworkVector(spawn.Position)});
  for (Vector2Int area : _minimapExplorationService.GetExploredAreas()) left.ExploredAreas.push_back({area.x, area.y});
  return left;
}

}  // namespace Features::Dungeon

template struct Core::Service<Features::Dungeon::DungeonTownPortalService>;
