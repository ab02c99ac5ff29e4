#include "world/arena/ArenaEnemySpawnService.h"

#include "core/container/Service.h"
#include "core/helpers/Collections.h"
#include "engine/navigation/Navigation.h"

namespace Features::Arena {

ArenaEnemySpawnService::ArenaEnemySpawnService(Units::UnitsService& unitsService,
                                               const ArenaModeService& arenaModeService,
                                               Mercenaries::MercenaryService& mercenaryService)
    : _unitsService(unitsService) {
  mercenaryService.MercenariesDeathEnabled = false;  // a death in the arena is not permanent
  const auto& sets = arenaModeService.Config().EnemiesSets;
  if (sets.empty()) return;
  const auto& enemies = sets[size_t(Random::Range(0, int(sets.size())))].Enemies;
  for (int power = 0; power < arenaModeService.Power();) {
    const auto* enemy = Core::GetByWeights(enemies, [](auto& candidate) { return candidate.Weight; });
    if (!enemy) break;
    Spawn(enemy->UnitType, enemy->AIConfig);
    power += std::max(unitsService.GetUnitTypeInfo(enemy->UnitType).Power, 1);  // or the wave would never end
  }
}

void ArenaEnemySpawnService::Spawn(const Text& unitType, const Text& aiConfig) {
  constexpr float Radius = 10;
  Vector2 place = Random::InsideUnitCircle() * Radius;
  Vector3 position = Navigation::Nearest({place.x, 0, place.y}, Radius).value_or(Vector3(0));
  Units::UnitId id(Random::Guid());
  _unitsService.Spawn(id, unitType, position, {0, Random::Range(0.0f, 360.0f), 0}, aiConfig);
  _enemies.insert(id);
  _unitsService.GetRuntimeStats(id).Alive().OnChange().Subscribe(
      _subscriptions, [this, id](bool isAlive) { OnAliveChanged(id, isAlive); });
}

void ArenaEnemySpawnService::OnAliveChanged(const Units::UnitId& unitId, bool isAlive) {
  if (isAlive) {
    _enemies.insert(unitId);
  } else if (_enemies.erase(unitId) > 0 && _enemies.empty()) {
    AllEnemiesDied.Raise(_unitsService.GetUnitInstance(unitId).Position());
  }
}

}  // namespace Features::Arena

template struct Core::Service<Features::Arena::ArenaEnemySpawnService>;
