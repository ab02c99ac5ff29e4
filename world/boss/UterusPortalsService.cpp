/*
 * Opens portals as ordinary units and lets each one send waves of enemies for as long as it lives.
 * `AddPortalUnit` finds ground, spawns the unit, ties its death to the closing animation and
 * starts `SendEnemies`, a coroutine that runs on its own until it sees the portal dead or gone.
 */
#include "world/boss/UterusPortalsService.h"

#include "core/container/Service.h"
#include "core/helpers/Collections.h"
#include "engine/base/Log.h"
#include "engine/navigation/Navigation.h"
#include "engine/tasks/Wait.h"
#include "world/boss/UterusPortalView.h"

namespace Features::Bosses {
namespace {

/// A random point of the navigation mesh around `point`, or else the one nearest to it.
std::optional<Vector3> FindGround(Vector3 point, float maxOffset) {
  constexpr int Draws = 64;
  constexpr float Reach = 10, Beside = 1;  // metres: the search radius, and how far the ground may be from a sample
  for (int i = 0; i < Draws; i++) {
    Vector3 place = point + FromAxis(Up, Random::Range(0.0f, 360.0f)) * Forward * Random::Range(0.0f, maxOffset);
    auto ground = Navigation::Nearest(place, Reach);
    // The search reaches 10 metres, so it may find ground far from the sample. Such a point is
    // rejected, as it could lie well outside `maxOffset`.
    if (ground && glm::length(OnGround(*ground - place)) <= Beside) return ground;
  }
  // This last resort ignores `maxOffset` and may still find nothing.
  return Navigation::Nearest(point, Reach);
}

}  // namespace

void UterusPortalsService::AddPortalUnit(const Text& unitType, const PortalLevel& level, Vector3 spawnPosition,
                                         float maxSpawnOffset) {
  auto place = FindGround(spawnPosition, maxSpawnOffset);
  if (!place) {
    Log::Error("There is no ground for a portal of the boss");
    return;
  }
  Units::UnitId id(Random::Guid());
  _unitsService.Spawn(id, unitType, *place, {});
  Handle view = _unitsService.GetUnitView(id).GetObject().Find<UterusPortalView>();
  // The handle is tested as well, since the view may be missing or already destroyed when the unit
  // dies.
  _unitsService.GetRuntimeStats(id).Alive().OnChange().Subscribe(_subscriptions, [view](bool isAlive) {
    if (!isAlive && view) view->Disable();
  });
  _tasks.Run(SendEnemies(id, level));
}

// Both parameters are copies, because the coroutine outlives the call that started it.
Task<> UterusPortalsService::SendEnemies(Units::UnitId portalId, PortalLevel level) {
  // With 3 enemies after opening and 1 later, 3 come at once, then 1 after each delay of
  // `SpawnRate`.
  for (int32_t enemies = level.EnemiesSpawnedAfterOpen;; enemies = level.EnemiesSpawned) {
    // Looked up anew for each wave, as the portal may have died or been removed during the delay.
    auto portal = _unitsService.TryGetUnit(portalId);
    if (!portal || !portal->IsAlive()) co_return;
    const Transform& place = portal->View.GetTransform();
    for (int32_t i = 0; i < enemies; i++) {
      const auto* enemy = Core::GetByWeights(level.Units, [](auto& candidate) { return candidate.Weight; });
      if (enemy)
        _unitsService.Spawn(Units::UnitId(Random::Guid()), enemy->UnitId, place.Position() + place.Forward() * 0.5f, {},
                            enemy->AIConfig);
    }
    co_await Delay(level.SpawnRate);
  }
}

}  // namespace Features::Bosses

template struct Core::Service<Features::Bosses::UterusPortalsService>;
