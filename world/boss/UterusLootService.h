#pragma once
#include "backend/IBackendService.h"
#include "units/combat/DeathService.h"
#include "world/boss/UterusBossSpawnService.h"

namespace Features::Bosses {

/// Drops the boss's loot when she dies, whoever has killed her: the story needs her heart. Her brood drops nothing,
/// since the portals send it without end.
class UterusLootService {
public:
  UterusLootService(const UterusBossSpawnService& uterusBossSpawnService, const Units::UnitsService& unitsService,
                    Death::DeathService& deathService, Network::IBackendService& backendService);

private:
  void OnUnitDied(const Player::Kill& kill);

  const Units::UnitId _bossUnitId;
  const Units::UnitsService& _unitsService;
  Network::IBackendService& _backendService;
  Subscriptions _subscriptions;
};

}  // namespace Features::Bosses
