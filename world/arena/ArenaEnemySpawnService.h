#pragma once
#include "mercenaries/roster/MercenaryService.h"
#include "units/registry/UnitsService.h"
#include "world/arena/ArenaModeService.h"

namespace Features::Arena {

/// Lets one wave of enemies come, and tells when the last of them has fallen.
class ArenaEnemySpawnService {
public:
  ArenaEnemySpawnService(Units::UnitsService& unitsService, const ArenaModeService& arenaModeService,
                         Mercenaries::MercenaryService& mercenaryService);

  /// Where the last one fell. Whoever revives one of them may hear it again.
  Event<Vector3> AllEnemiesDied;

  bool IsWaveOver() const { return _enemies.empty(); }

private:
  void Spawn(const Text& unitType, const Text& aiConfig);
  void OnAliveChanged(const Units::UnitId& unitId, bool isAlive);

  Units::UnitsService& _unitsService;
  std::unordered_set<Units::UnitId> _enemies;  // that live
  Subscriptions _subscriptions;
};

}  // namespace Features::Arena
