#pragma once
#include "core/pool/ComponentsPoolService.h"
#include "items/ground/DropAnimationController.h"
#include "units/combat/DeathService.h"
#include "units/hero/Party.h"
#include "world/arena/ArenaModeService.h"
#include "world/arena/ArenaPointView.h"

namespace Features::Arena {

/// Drops stars (arena points) from enemies that the party kills, and counts those that the hero collects.
class ArenaLootGenerationService {
public:
  using ArenaGenerationConfigs = ArenaModeService::ArenaGenerationConfigs;

  ArenaLootGenerationService(const Units::UnitsService& unitsService, Death::DeathService& deathService,
                             const Player::HeroUnitSelectionService& heroUnitSelectionService,
                             const ArenaGenerationConfigs& arenaGenerationConfigs,
                             Core::ComponentsPoolService& componentsPoolService,
                             const Items::DropAnimationController& dropAnimationController, const Player::Party& party);

  int GatheredPoints() const { return _gatheredPoints; }

private:
  void OnUnitDied(const Player::Kill& kill);
  Task<> DropPoint(Vector3 position);

  const Units::UnitsService& _unitsService;
  const Units::UnitId _heroId;
  const ArenaGenerationConfigs& _arenaGenerationConfigs;
  Core::ComponentsPoolService& _componentsPoolService;
  const Items::DropAnimationController& _dropAnimationController;
  const Player::Party& _party;
  std::unordered_set<Units::UnitId> _gainedDropUnits;
  int _gatheredPoints = 0;
  Subscriptions _subscriptions;
  Tasks _tasks;
};

}  // namespace Features::Arena
