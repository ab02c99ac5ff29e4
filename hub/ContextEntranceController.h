#pragma once
#include "core/context/IContextSwitcher.h"
#include "shared/data/configs/HubConfigs.h"
#include "shared/rules/world/DungeonService.h"
#include "units/interaction/HeroUnitSelectionService.h"
#include "units/registry/UnitsService.h"

namespace Features::Hub::Interactable {

/// The town gate: a trigger that takes the hero to the next dungeon of his journey.
class ContextEntranceController {
public:
  using ContextEntranceConfig = Network::Shared::Configs::Context::ContextEntranceConfig;
  using DungeonService = Backend::Shared::Services::DungeonService::DungeonService;

  ContextEntranceController(IContextSwitcher& contextSwitcher, const ContextEntranceConfig& contextEntranceConfig,
                            const Player::HeroUnitSelectionService& heroUnitSelectionService,
                            const Units::UnitsService& unitsService, const DungeonService& dungeonService);

private:
  void OnEntered(const Collider& collider);

  IContextSwitcher& _contextSwitcher;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  const Units::UnitsService& _unitsService;
  const DungeonService& _dungeonService;
  bool _switchStarted = false;
  Subscriptions _subscriptions;
};

}  // namespace Features::Hub::Interactable
