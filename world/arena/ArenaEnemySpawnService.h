#pragma once
#include "mercenaries/roster/MercenaryService.h"
#include "units/registry/UnitsService.h"
#include "world/arena/ArenaModeService.h"

namespace Features::Arena {

/// Spawns one wave of enemies, and raises AllEnemiesDied when the last of them dies.
class ArenaEnemySpawnService {
public:
  ArenaEnemySpawnService(Units::UnitsService& unitsService, const ArenaModeService& arenaModeService,
                         Mercenaries::MercenaryService& mercenaryService);

  /// Passes the position of the last one. Raised again if an enemy is revived and killed.
  Event<Vector3> AllEnemiesDied;

  bool IsWaveOver() const { return _enemies.empty(); }

private:
  void Spawn(const Text& unitType, const Text& aiConfig);
  void OnAliveChanged(const Units::UnitId& unitId, bool isAlive);

  Units::UnitsService& _unitsService;
  std::unordered_set<Units::UnitId> _enemies;  // the living ones
  Subscriptions _subscriptions;
};

}  // namespace Features::Arena
