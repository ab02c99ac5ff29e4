#pragma once
#include "backend/IBackendService.h"
#include "units/combat/DeathService.h"
#include "units/hero/Party.h"

namespace Features::Items::Generation {

/// Decides whose death brings loot: that of enemies whom the hero or one of his mercenaries has killed, and of each
/// only the first. What they drop is up to the rules' UnitDropService, and DropController shows it.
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
