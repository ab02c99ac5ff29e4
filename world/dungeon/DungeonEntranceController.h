#pragma once
#include "backend/IBackendService.h"
#include "core/context/IContextSwitcher.h"
#include "core/frame/WorldUpdate.h"
#include "shared/rules/world/DungeonService.h"
#include "units/interaction/HeroUnitSelectionService.h"
#include "units/registry/UnitsService.h"
#include "world/dungeon/DungeonGeneratorService.h"
#include "world/portals/PortalsService.h"

namespace Features::Dungeon {

/// The ways out of a dungeon. Back through the entrance lies the hub; the exit completes the dungeon and leads on to
/// the next one; portals in the last room do that, too, or lead home. The first way that the hero takes counts.
class DungeonEntranceController {
public:
  using DungeonService = Backend::Shared::Services::DungeonService::DungeonService;
  using DungeonsConfig = Network::Shared::Configs::Dungeons::DungeonsConfig;

  DungeonEntranceController(const DungeonGeneratorService& dungeonGeneratorService,
                            const Units::UnitsService& unitsService,
                            const Player::HeroUnitSelectionService& heroUnitSelectionService,
                            IContextSwitcher& contextSwitcher, Network::IBackendService& backendService,
                            const DungeonService& dungeonService, const DungeonsConfig& dungeonsConfig,
                            Portals::PortalsService& portalsService, EngineWrappers::WorldUpdate& worldUpdate);

  /// The dungeon is completed.
  Event<> ExitDungeon;

private:
  void OnEnterEntrance();
  void OnEnterExit();
  void OnEnterHubPortalExit();
  /// Whether the collider is the hero walking into a trigger. A trigger that he spawned in counts only on re-entry.
  bool HasHeroCome(const Collider& collider) const;
  void Complete();
  void GoToHub(const Text& spawnPoint);

  const Units::UnitsService& _unitsService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  IContextSwitcher& _contextSwitcher;
  Network::IBackendService& _backendService;
  const DungeonService& _dungeonService;
  const DungeonsConfig& _dungeonsConfig;
  int _physicsSteps = 0;
  bool _switchStarted = false;
  Subscriptions _subscriptions;
};

}  // namespace Features::Dungeon
