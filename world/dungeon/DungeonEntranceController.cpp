/*
 * Turns the hero's contact with a trigger or portal into a single switch of context. The
 * constructor subscribes to the triggers at both ends and may spawn portals in the exit room, so
 * the rooms must already be built. Trigger contacts are filtered through HasHeroCome, while
 * portals call their handler directly. The handlers share the _switchStarted flag, which is never
 * set back, so a later contact does nothing.
 */
#include "world/dungeon/DungeonEntranceController.h"

#include "core/container/Service.h"
#include "core/context/HubParameters.h"
#include "world/dungeon/NextDungeon.h"

namespace Features::Dungeon {

DungeonEntranceController::DungeonEntranceController(
    const DungeonGeneratorService& dungeonGeneratorService, const Units::UnitsService& unitsService,
    const Player::HeroUnitSelectionService& heroUnitSelectionService, IContextSwitcher& contextSwitcher,
    Network::IBackendService& backendService, const DungeonService& dungeonService,
    const DungeonsConfig& dungeonsConfig, Portals::PortalsService& portalsService,
    EngineWrappers::WorldUpdate& worldUpdate)
    : _unitsService(unitsService),
      _heroUnitSelectionService(heroUnitSelectionService),
      _contextSwitcher(contextSwitcher),
      _backendService(backendService),
      _dungeonService(dungeonService),
      _dungeonsConfig(dungeonsConfig) {
  // Up to a count of 1, HasHeroCome turns every collider away; from 2 on, the owner of the
  // collider decides.
  worldUpdate.OnFixedUpdate.Subscribe(_subscriptions, [this] { _physicsSteps++; });
  dungeonGeneratorService.OnEnterEntrance().Subscribe(_subscriptions, [this](const Collider* collider) {
    if (HasHeroCome(*collider)) OnEnterEntrance();
  });
  dungeonGeneratorService.OnEnterExit().Subscribe(_subscriptions, [this](const Collider* collider) {
    if (HasHeroCome(*collider)) OnEnterExit();
  });

  // The layout adds an exit room when it is constructed, so the search result is used without a
  // check.
  const auto& rooms = dungeonGeneratorService.DungeonRooms();
  const DungeonRoomView& exit = *std::ranges::find(rooms, RoomType::Exit, &Room::Type)->View;
  if (dungeonService.GetDungeonSpawnTownPortal(dungeonGeneratorService.Config().Id))
    portalsService.SpawnPortal(dungeonsConfig.TownPortalInteractableId, exit.TownPortalPosition(), FromEuler({}),
                               [this] { OnEnterHubPortalExit(); });
  // An exit room without this place gets no portal onward, and its trigger remains the way to the
  // next dungeon.
  if (const Transform* place = exit.NextDungeonEntrance())
    portalsService.SpawnPortal(dungeonsConfig.NextDungeonEntranceInteractableId, place->Position(), FromEuler({}),
                               [this] { OnEnterExit(); });
}

bool DungeonEntranceController::HasHeroCome(const Collider& collider) const {
  // The first physics step raises TriggerEnter for everything that starts inside a trigger.
  return _physicsSteps > 1 && _unitsService.GetBodyOwnerUnitId(collider) == _heroUnitSelectionService.SelectedHeroId();
}

void DungeonEntranceController::OnEnterEntrance() {
  // The exchange sets the flag and returns its old value: the first call gets false and goes on, a
  // second gets true and stops. Complete is not called here, so going back leaves the dungeon
  // uncompleted.
  if (std::exchange(_switchStarted, true)) return;
  GoToHub(_dungeonsConfig.EntranceHubSpawnPointId);
}

void DungeonEntranceController::OnEnterExit() {
  // The flag is set before Complete, so touching both the trigger and a portal does not send the
  // completion twice.
  if (std::exchange(_switchStarted, true)) return;
  Complete();
  EnterNextDungeon(_contextSwitcher, _dungeonService);
}

void DungeonEntranceController::OnEnterHubPortalExit() {
  if (std::exchange(_switchStarted, true)) return;
  Complete();
  GoToHub(_dungeonsConfig.TownPortalHubSpawnPointId);
}

void DungeonEntranceController::Complete() {
  // Listeners are told before the backend operation is issued, and the callers switch the context
  // only after both.
  ExitDungeon.Raise();
  _backendService.ProcessSharedOperation(Backend::Shared::Operations::CompleteDungeonOperation());
}

void DungeonEntranceController::GoToHub(const Text& spawnPoint) {
  _contextSwitcher.SwitchContext(
      ContextType::Hub, ContextParameters().Append(HubSpawnParameters{spawnPoint}).Append(HubLoadParameters::Dungeon));
}

}  // namespace Features::Dungeon

template struct Core::Service<Features::Dungeon::DungeonEntranceController>;
