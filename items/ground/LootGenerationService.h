#pragma once
#include "backend/IBackendService.h"
#include "units/combat/DeathService.h"
#include "units/hero/Party.h"

namespace Features::Items::Generation {

/// Decides which deaths drop loot: those of enemies killed by the hero or a mercenary, once per unit. The rules'
/// UnitDropService chooses the items, and DropController shows them.
class LootGenerationService {
public:
  LootGenerationService(const Units::UnitsService& unitsService, Death::DeathService& deathService,
                        Network::IBackendService& backendService, const Player::Party& party);

private:
  void OnUnitDied(const Player::Kill& kill);

  const Units::UnitsService& _unitsService;
  Network::IBackendService& _backendService;
  const Player::Party& _party;
  std::unordered_set<Units::UnitId> _gainedDropUnits;
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Generation
