/*
 * Spawns a unit under a fresh random id at a slightly scattered point ahead of the hero. Without a
 * hero it does nothing.
 */
#include "debug/cheats/DebugEnemyGenerator.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"

namespace Features::Debug {

DebugEnemyGenerator::DebugEnemyGenerator(Units::UnitsService& unitsService,
                                         const Player::HeroUnitSelectionService& heroUnitSelectionService)
    : _unitsService(unitsService), _heroUnitSelectionService(heroUnitSelectionService) {}

void DebugEnemyGenerator::Spawn(const Text& unitType, const Text& aiType) {
  constexpr float Spread = 0.5f;
  auto hero = _heroUnitSelectionService.Hero();
  if (!hero) return;
  const Transform& place = hero->View.GetTransform();
  // Scatter within half a unit, so that repeated spawns rarely coincide. The circle's y becomes
  // the world's z: (0.6, -0.4) shifts the place by (0.3, 0, -0.2) and leaves the height alone.
  Vector2 aside = Random::InsideUnitCircle() * Spread;
  _unitsService.Spawn(Random::Guid(), unitType, place.Position() + place.Forward() + Vector3(aside.x, 0, aside.y),
                      Vector3(0), aiType);
}

}  // namespace Features::Debug

template struct Core::Service<Features::Debug::DebugEnemyGenerator>;
